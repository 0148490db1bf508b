/*
 * Describes the five pages of the city, which share the canvas orders::page, so panels of a higher
 * order cover them.
 */
#pragma once
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

namespace panels {

inline constexpr Panel<> buildings{"Panel_Building", orders::page};
inline constexpr Panel<> mainCity{"Panel_MainCity", orders::page};
inline constexpr Panel<> stageMap{"Panel_Combat", orders::page};
inline constexpr Panel<> role{"Panel_Role", orders::page};
inline constexpr Panel<> store{"Panel_Store", orders::page};

}  // namespace panels
