#pragma once
#include "engine/object/Event.h"

// What the battle screen shows of bosses.
namespace events {

inline constexpr Event<int, int> bossAppeared{"BossAppeared"};  // instance id, enemy id
inline constexpr Event<int, float> bossHurt{"BossHurt"};        // instance id, share of its health
inline constexpr Event<int> bossDied{"BossDied"};               // instance id
inline constexpr Event<bool> bossesStand{"BossesStand"};  // with their bars; false: the last one has fallen

}  // namespace events
