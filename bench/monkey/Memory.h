#pragma once
#include <array>
#include <cstdint>

#include "Step.h"
#include "engine/platform/Device.h"

// One life of a player. Each start of the game is a process of its own, so that it can be killed, and they
// all share this: nothing here points elsewhere.
struct Memory {
    static constexpr int mostSteps = 2000;
    using Steps = std::array<Step, mostSteps>;

    std::uint64_t seed = 1;
    int day = 0;  // his so many-th; 0: he has never played
    int starts = 0;
    int battles = 0;  // that came to an end

    int stepCount = 0;  // that he has begun
    Steps steps{};
    int plannedCount = 0;  // 0: he does what comes to his mind
    Steps planned{};

    Device::Clocks clocks{};  // the phone's
    int hoursAhead = 0;       // of the right time

    // As it was when the game ended, in the order of Session's list; nobody has looked again since.
    int owner = 0;  // the number of the player whose game it was
    int ownedCount = 0;
    std::array<int, 600> owned{};

    char fault[2000] = "";
    char screen[2000] = "";  // what lay there then
};
