#pragma once
#include <array>
#include <cstdint>
#include <functional>

class GameCtrl;

// A piece of a battle under the same conditions each time: the same crowd comes from the same seed to the
// same walking hero, and nobody of ours ever falls. What a skill, a card or a jewel is worth is the
// difference between two of them.
struct FieldTrial {
    enum Crowd {
        Sturdy,  // nobody falls, and each is replaced after some seconds
        Frail,   // some hits answer one
        Lone     // one who stands there and never falls
    };
    Crowd crowd = Sturdy;
    std::uint64_t seed = 1;
    float seconds = 30.0f;
    std::function<void()> own{};  // what the hero brings along, beside what she begins with ...
    std::function<void(GameCtrl&)>
        prepare{};  // ... and what the battle has given her before the first one comes

    // What comes of it. Damages, healing and losses are sums of health.
    enum Meter {
        HeroDamage,
        TowerDamage,
        DragonDamage,
        Answers,
        HeroLost,
        DragonLost,
        TowersLost,
        HeroHealed,
        DragonHealed,
        HeroHealth,  // all that she can have
        DragonHealth,
        TowerHealth,
        HeroWalked,
        Held,  // seconds for which monsters could not move
        meters
    };
    using Report = std::array<double, meters>;
    Report run() const;
};
