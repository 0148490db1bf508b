#pragma once

// Of what is said while somebody plays.
enum class Urgency {
    Chatter,  // nobody misses it
    Usual,
    Alarm  // it helps only at once
};
