#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <unordered_map>

#include "game/battle/PlayerGrowth.h"

class GameCtrl;

// A stage that plays by itself, without a window and as fast as it can. The same stage, growth and seed give
// the same battle.
struct StageRun {
    int stage = 1;
    std::uint64_t seed = 1;
    PlayerGrowth growth;
    float mostSeconds = 600.0f;  // of play

    // ---- how it went ----
    std::optional<bool> isWon;  // none: it was still going on
    float seconds = 0.0f;       // of play
    int heroLevel = 1, towerLevel = 1;
    int towers = 0;
    int falls = 0;  // of the hero
    int kills = 0;
    float dragonHealth = 1.0f;           // share that was left
    std::array<float, 2> cardSeconds{};  // when the first two cards came; 0: never
    std::array<double, 3> enemies{};     // at a time, on average, in each third of the stage
    int unseenKills = 0;                 // outside the view
    float longestEmpty = 0.0f;           // seconds without a monster in view, before the boss
    double heroDamage = 0.0, towerDamage = 0.0, dragonDamage = 0.0;

    // ---- what it cost ----
    int steps = 0;
    double milliseconds = 0.0;  // a step, on average ...
    double slowest = 0.0;       // ... and at worst
    int mostEnemies = 0;        // at once

    // In a world of its own. The tables must be open, and the save as it was when the player signed in.
    void play();

private:
    void prepare() const;
    void watch(const GameCtrl& battle);
    using Standing = std::unordered_map<int, bool>;  // monsters, and whether they are in view
    void look(const GameCtrl& battle, Standing& standing);
    void sum(const GameCtrl& battle);

    std::array<int, 3> watched{};  // steps in each third
    float empty = 0.0f;            // seconds since somebody was in view
};
