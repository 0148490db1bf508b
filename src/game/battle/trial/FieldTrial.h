#pragma once
#include <array>
#include <cstdint>
#include <functional>

#include "engine/base/Vec2.h"

class GameCtrl;

// A piece of a battle under the same conditions each time: the same crowd comes from the same seed to the
// same walking hero, and nobody of ours ever falls. What a skill, a card or a jewel is worth is the
// difference between two of them.
struct FieldTrial {
    enum Crowd {
        Sturdy,   // nobody falls, all are well after each step, and each is replaced after some seconds
        Frozen,   // the same, but nobody can move
        Leaders,  // the same, but all are elites
        Lone,     // one of the sturdy ones, who stands there
        Frail,    // some hits answer one
        FrailLeaders
    };
    Crowd crowd = Sturdy;
    Vec2 ahead{4.0f, 0.0f};  // of her first tower, or of her if there is none, a lone one stands
    float health = 100.0f;   // of a frail one
    std::uint64_t seed = 1;
    float seconds = 40.0f;
    float kept = 0.6f;  // of all health, for ours: there is something to heal, and nobody is in danger
    std::function<void()> own{};  // what the hero brings along beside what she begins with ...
    std::function<void(GameCtrl&)>
        prepare{};  // ... and what the battle has given her before the first one comes

    // What comes of it. Damages, healing and losses are sums of health.
    enum Meter {
        HeroDamage,
        TowerDamage,
        DragonDamage,
        MonstersLost,  // whoever did it
        Answers,
        HeroLost,
        DragonLost,
        TowersLost,
        HeroHealed,
        DragonHealed,
        HeroHealth,  // all that she can have
        DragonHealth,
        TowerHealth,
        KillBonus,  // share of her attack
        HeroSpeed,  // units a second
        ShotSpeed,
        MonsterSpeed,
        Distance,    // of the monsters from Kettle
        Held,        // share of the monsters who cannot move,
        Slowed,      // and of those who cannot run
        Experience,  // out of letters that lie all around
        Ink,
        Gold,     // that the victory pays
        Grounds,  // for towers
        meters
    };
    using Report = std::array<double, meters>;
    Report run() const;
};
