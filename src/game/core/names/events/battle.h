#pragma once
#include "engine/object/Event.h"

class Collider;

namespace events {

inline constexpr Event<> pauseBattle{"OnPauseGame"};
inline constexpr Event<> resumeBattle{"OnResumeGame"};
inline constexpr Event<int> battleEnds{"GameEnd"};  // whose dragon died: 0 ours, 1 the opponent's
inline constexpr Event<Collider*> enemyAppeared{"AddEnemyToParticle"};
inline constexpr Event<> trialWeaponPicked{"SetEquipIdInGame"};

}  // namespace events
