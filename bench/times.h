/*
 * Turns a starting point into elapsed milliseconds and picks the middle one of collected times.
 */
#pragma once
#include <algorithm>
#include <chrono>
#include <vector>

// How benches look at the clock.
inline double millisecondsSince(std::chrono::steady_clock::time_point start) {
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

// Reorders the caller's times and needs at least one. Of four it returns the third smallest.
inline double median(std::vector<double>& times) {
    std::nth_element(times.begin(), times.begin() + times.size() / 2, times.end());
    return times[times.size() / 2];
}
