#pragma once
#include "engine/object/Event.h"

namespace events {

inline constexpr Event<int> towerBroken{"TowerBroken"};                  // tower type
inline constexpr Event<int> towerRevived{"TowerRevive"};                 // tower type
inline constexpr Event<int> towerAttributesChanged{"TowerAtrrChanged"};  // tower type
inline constexpr Event<> towersOffered{"TowersOffered"};                 // where Wren stands
inline constexpr Event<> towerDrawn{"TowerDrawn"};                       // by Wren, with ink
inline constexpr Event<> towerOverdriveChanged{"TowerOverReInit"};

}  // namespace events
