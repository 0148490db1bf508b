#pragma once
#include <array>
#include <cstdint>
#include <functional>
#include <optional>

#include "game/battle/trial/AutoPilot.h"
#include "game/battle/trial/BattleKind.h"
#include "game/battle/trial/Onlooker.h"

class BaseGameCtrl;

// A battle that plays by itself, without a window and as fast as it can, with what the player owns. The same
// save, battle and seed give the same battle.
struct StageRun {
    const BattleKind* kind = &BattleKind::road;
    int stage = 1;  // its number
    std::uint64_t seed = 1;
    AutoPilot::Care care = AutoPilot::Care::Careful;
    AutoPilot::Taste taste = AutoPilot::choose;
    float mostSeconds = 600.0f;                // of play
    std::function<void(float seconds)> watch;  // before each step; may be none

    // ---- how it went ----
    std::optional<bool> isWon;  // none: it was still going on
    float seconds = 0.0f;       // of play
    int heroLevel = 1, towerLevel = 1;
    int towers = 0;
    int falls = 0, earlyFalls = 0;  // of the hero; in the first two minutes
    int kills = 0;
    float dragonHealth = 1.0f;  // share that was left
    Impressions seen;
    double heroDamage = 0.0, weaponDamage = 0.0, towerDamage = 0.0, dragonDamage = 0.0;
    struct Tower {
        float builtAt = 0.0f;  // second; 0: never
        double damage = 0.0;
    };
    std::array<Tower, 11> eachTower{};  // by type

    // ---- what it cost ----
    int steps = 0;
    double milliseconds = 0.0;  // a step, on average ...
    double slowest = 0.0;       // ... and at worst
    int mostEnemies = 0;        // at once

    void play();

private:
    void playToTheEnd(const BaseGameCtrl& battle);
    void noteNewTowers(const BaseGameCtrl& battle);
    void sum(const BaseGameCtrl& battle);
};

// Leaves whatever is there for a battle that begins at its beginning; none when there is no such scene.
BaseGameCtrl* enterBattle(const BattleKind& kind, int number);
