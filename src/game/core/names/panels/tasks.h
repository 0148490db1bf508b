/*
 * Handles for task, sign-in and event panels, all with Panel's default order.
 */
#pragma once
#include "game/core/panels/Panel.h"

namespace panels {

inline constexpr Panel<> sevenDays{"Panel_Challenge"};
inline constexpr Panel<> signIn{"Panel_SignIn"};
// Shares its panel name with signIn but takes a page.
inline constexpr Panel<int> signInPage{"Panel_SignIn"};  // 0 signing in, 1 today, 2 this week, 3 achievements
inline constexpr Panel<> welcome{"Panel_NewRoleCheckIn"};
inline constexpr Panel<> onlineGift{"Panel_OnLineGiftDisplay"};
inline constexpr Panel<> events{"Panel_WonderfulActive"};

}  // namespace panels
