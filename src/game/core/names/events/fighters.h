#pragma once
#include <string>

#include "engine/object/Event.h"
#include "engine/object/OwnedCall.h"

namespace events {

inline constexpr Event<int> roleDied{"RoleDied"};                                      // user id
inline constexpr Event<std::string, OwnedCall<>> fallenHeroSpeaks{"DeadPlayerSpeak"};  // while he is down
inline constexpr Event<bool> heroIsFaint{"HeroIsFaint"};      // little health is left to ours
inline constexpr Event<> heroIsBadlyHurt{"HeroIsBadlyHurt"};  // ours has lost a lot at once
inline constexpr Event<> heroAttackChanged{"PlayerAtkChanged"};
inline constexpr Event<int> dragonHurt{"DragonHurt"};     // damage
inline constexpr Event<float> dragonWeak{"DragonLow30"};  // the towers' bonus below 30 % health, then 0

}  // namespace events
