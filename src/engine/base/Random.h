#pragma once
#include <cstdint>

// Chance that can be played again: the same seed draws the same numbers on every machine.
class Random {
public:
    explicit Random(std::uint64_t seed = 1) : state(seed) {}

    std::uint32_t bits();
    // From 0 up to, but not including, the limit; 0 for limits below 1.
    int below(int limit);
    // Upper end not included. Ends that come in the wrong order are swapped.
    int between(int from, int to);
    // From 0 to 1, both ends included.
    float share();
    // Both ends included, in any order.
    float between(float from, float to) { return from + (to - from) * share(); }
    // From 0 up to, but not including, 1.
    float unit();

private:
    std::uint64_t state;
};
