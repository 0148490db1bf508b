#pragma once
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

namespace panels {

// Above the city's pages and below all panels. What lies there stays when they are removed.
inline constexpr Panel<> arena{.name = "Panel_Pvp", .order = orders::overPage + 100, .hidesLast = true};
inline constexpr Panel<> arenaTeam{"Panel_PvpTeam"};
inline constexpr Panel<> arenaLog{"Panel_PvpLog"};
inline constexpr Panel<> arenaShop{"Panel_PvpShop"};
inline constexpr Panel<> arenaCoupons{"Panel_PvpCoupon"};
inline constexpr Panel<bool> arenaResult{"Panel_PvPSettle"};

}  // namespace panels
