#pragma once
#include <cstdint>

#include "game/core/Config.h"

// What testers switch off in a battle, until the game ends. None of it counts for players.
struct CheatSwitches {
    static inline bool lockRoleHp = false, lockDragonHp = false, lockTowerHp = false;
    static inline bool roleNoExp = false;   // nor a level for ink at night
    static inline std::int64_t damage = 0;  // dealt to monsters ...
    static inline float startTime = 0.0f;   // ... since that second of the battle

    static bool isOn(bool lock) { return Config::Testing && lock; }
};
