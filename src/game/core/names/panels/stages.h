/*
 * Compile-time handles that pair a panel's name with the types of the values it opens with.
 */
#pragma once
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

namespace panels {

inline constexpr Panel<int> stageInfo{"Panel_Level01Descrip"};      // the stage
// Alone here in setting an order; the others keep Panel's default.
inline constexpr Panel<int> sweep{"Panel_ClearLv", orders::popUp};  // the stage
inline constexpr Panel<> stageAdvice{"Panel_StageSuggest"};
inline constexpr Panel<int, int> difficulties{"Panel_ChallengeLevelInfo"};  // the stage, and which one
inline constexpr Panel<> challenges{"Panel_Challenges"};
inline constexpr Panel<> towerModeSweep{"Panel_TMSaodang"};
inline constexpr Panel<> stamina{"Panel_PowerInfo"};

}  // namespace panels
