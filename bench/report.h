#pragma once
#include <benchmark/benchmark.h>

#include <cstdio>
#include <string>

#include "allocations.h"
#include "times.h"

struct Unit {
    const char* name;
    double inMillisecond;
};
constexpr Unit nanoseconds{"ns", 1e6}, milliseconds{"ms", 1.0};

// Prints what one of many calls takes and how often all of them ask for memory. The first one, which may have
// to load something, does not count.
template <class Read>
void report(const std::string& name, Unit unit, int times, Read read) {
    benchmark::DoNotOptimize(read(0));
    const long before = allocations;
    const auto start = std::chrono::steady_clock::now();
    for (int i = 1; i <= times; ++i) benchmark::DoNotOptimize(read(i));
    const double passed = millisecondsSince(start) * unit.inMillisecond;
    const long taken = allocations - before;
    std::printf("%s %.4g %s\n", name.c_str(), passed / times, unit.name);
    std::printf("%s-allocations %ld\n", name.c_str(), taken);
}
