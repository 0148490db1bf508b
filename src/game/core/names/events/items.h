#pragma once
#include <string>

#include "engine/object/Event.h"

namespace events {

inline constexpr Event<int> itemChanged{"ItemChanged"};              // item id
inline constexpr Event<std::string> itemFlies{"ItemChangedEffect"};  // "item id|count"; itemChanged follows
inline constexpr Event<> goldChanged{"GoldChange"};
inline constexpr Event<> staminaChanged{"PowerChange"};
inline constexpr Event<> levelRose{"RefeshAchievement"};    // the player's
inline constexpr Event<> attributesChanged{"AtrrChanged"};  // the hero's
inline constexpr Event<> fightPowerChanged{"FightPowerChanged"};

}  // namespace events
