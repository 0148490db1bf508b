#pragma once
#include <algorithm>
#include <concepts>

// Seconds pass for timers that hold what is left. They end at 0.
void runDown(float seconds, std::same_as<float> auto&... timers) {
    ((timers = std::max(timers - seconds, 0.0f)), ...);
}
