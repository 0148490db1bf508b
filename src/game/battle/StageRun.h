#pragma once
#include <cstdint>
#include <optional>

#include "game/battle/AutoPilot.h"
#include "game/battle/Onlooker.h"
#include "game/battle/PlayerGrowth.h"

class GameCtrl;
class World;

// A stage that plays by itself, without a window and as fast as it can. The same stage, growth and seed give
// the same battle.
struct StageRun {
    int stage = 1;
    std::uint64_t seed = 1;
    PlayerGrowth growth;
    AutoPilot::Care care = AutoPilot::Care::Careful;
    float mostSeconds = 600.0f;  // of play

    // ---- how it went ----
    std::optional<bool> isWon;  // none: it was still going on
    float seconds = 0.0f;       // of play
    int heroLevel = 1, towerLevel = 1;
    int towers = 0;
    int falls = 0;  // of the hero
    int kills = 0;
    float dragonHealth = 1.0f;  // share that was left
    Impressions seen;
    double heroDamage = 0.0, towerDamage = 0.0, dragonDamage = 0.0;

    // ---- what it cost ----
    int steps = 0;
    double milliseconds = 0.0;  // a step, on average ...
    double slowest = 0.0;       // ... and at worst
    int mostEnemies = 0;        // at once

    // In a world of its own. The tables must be open, and the save as it was when the player signed in.
    void play();
    void prepare() const;  // only the player who comes to it

private:
    void playToTheEnd(World& world, const GameCtrl& battle);
    void sum(const GameCtrl& battle);
};
