#pragma once
#include "game/core/names/orders/special.h"
#include "game/core/panels/Panel.h"

namespace panels {

inline constexpr Panel<> arena{.name = "Panel_Pvp", .order = orders::arena, .hidesLast = true};
inline constexpr Panel<> arenaTeam{"Panel_PvpTeam"};
inline constexpr Panel<> arenaLog{"Panel_PvpLog"};
inline constexpr Panel<> arenaShop{"Panel_PvpShop"};
inline constexpr Panel<> arenaCoupons{"Panel_PvpCoupon"};
inline constexpr Panel<bool> arenaResult{"Panel_PvPSettle"};

}  // namespace panels
