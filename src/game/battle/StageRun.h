#pragma once
#include <cstdint>
#include <optional>

// A stage that plays by itself, without a window and as fast as it can. The same stage and seed give the same
// battle.
struct StageRun {
    int stage = 1;
    std::uint64_t seed = 1;
    float mostSeconds = 600.0f;  // of play

    // ---- how it went ----
    std::optional<bool> isWon;  // none: it was still going on
    float seconds = 0.0f;       // of play
    int steps = 0;
    double milliseconds = 0.0;  // a step, on average ...
    double slowest = 0.0;       // ... and at worst
    int mostEnemies = 0;        // at once

    // In a world of its own. The tables must be open.
    void play();
};
