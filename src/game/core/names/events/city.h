#pragma once
#include "engine/object/Event.h"

namespace events {

// ---- city and stage map ----
inline constexpr Event<int> growthShown{"ShowGrowth"};      // there: one of UnlockFuncIdx
inline constexpr Event<> shelvesFold{"FoldShelves"};        // those beside the map: another one unfolds
inline constexpr Event<> doorsUnfold{"UnfoldDoors"};        // those beside the map: a guide leads there
inline constexpr Event<> offersChanged{"RefreshGiftList"};  // those beside the map
inline constexpr Event<int> stageChestTouched{"LevelBoxTouched"};  // a locked one: index
inline constexpr Event<> stageChestShown{"levelDescClick"};        // its reward has been seen

// ---- towers at home ----
inline constexpr Event<int> towerTouched{"TowerScroll"};   // tower type, in the list
inline constexpr Event<int> towerTurnedTo{"TowerSelect"};  // tower type, with the arrows

}  // namespace events
