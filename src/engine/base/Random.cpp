/*
 * Draws repeatable numbers: bits() advances the state by a fixed step and scrambles a copy, and
 * the other methods scale its result.
 */
#include "engine/base/Random.h"

#include <utility>

std::uint32_t Random::bits() {
    state += 0x9E3779B97F4A7C15u;
    std::uint64_t value = state;
    value = (value ^ (value >> 30)) * 0xBF58476D1CE4E5B9u;
    value = (value ^ (value >> 27)) * 0x94D049BB133111EBu;
    return static_cast<std::uint32_t>((value ^ (value >> 31)) >> 32);
}

int Random::below(int limit) {
    if (limit < 1) return 0;
    // Multiplies and keeps the upper half: for limit 6, bits of 0x80000000 give 3.
    return static_cast<int>((static_cast<std::uint64_t>(bits()) * static_cast<std::uint32_t>(limit)) >> 32);
}

int Random::between(int from, int to) {
    if (from > to) std::swap(from, to);
    const std::int64_t width = static_cast<std::int64_t>(to) - from;
    return static_cast<int>(from + ((static_cast<std::int64_t>(bits()) * width) >> 32));
}

// The top 24 bits fit a float exactly; their largest value, 16777215, gives 1 here but stays below
// 1 in unit().
float Random::share() { return static_cast<float>(bits() >> 8) / 16777215.0f; }
float Random::unit() { return static_cast<float>(bits() >> 8) / 16777216.0f; }
