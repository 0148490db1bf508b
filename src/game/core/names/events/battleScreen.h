#pragma once
#include "engine/object/Event.h"

namespace events {

// What the battle screen shows.
inline constexpr Event<int> badDayFelt{"BadDayFelt"};                      // one of names/badDays.h
inline constexpr Event<float> dragonHealthChanged{"DragonHealthChanged"};  // share that is left of ours
inline constexpr Event<int> heroLevelChanged{"HeroLevelChanged"};
inline constexpr Event<float> heroExperienceChanged{"HeroExperienceChanged"};  // share of the next level
inline constexpr Event<float> inkGathered{"InkGathered"};                      // share of the next ink level
inline constexpr Event<int> battleGoldChanged{"BattleGoldChanged"};

}  // namespace events
