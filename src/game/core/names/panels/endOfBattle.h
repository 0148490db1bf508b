/*
 * Describes the panels that end a battle: both statistics ask for the popUp canvas, the other
 * three keep Panel's default order.
 */
#pragma once
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

namespace panels {

inline constexpr Panel<> revive{"Panel_Reborn"};
inline constexpr Panel<> victory{"Panel_Victory"};
inline constexpr Panel<> defeat{"Panel_Fail"};
inline constexpr Panel<> statistics{"Panel_Statistics", orders::popUp};
inline constexpr Panel<> towerModeStatistics{"Panel_TMStatistics", orders::popUp};

}  // namespace panels
