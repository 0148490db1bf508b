#pragma once

// What comes up lies unseen for a moment below a finger that taps its way through windows.
constexpr float secondsToSee = 0.6f;
// What costs money takes longer to read.
constexpr float secondsToSeePrice = 1.0f;
