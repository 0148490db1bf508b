/*
 * Ties the panels for account, settings and debugging to their template names and to the types of
 * what they are told on opening. Most are told nothing. None names an order here, so all keep the
 * default one of Panel.
 */
#pragma once
#include <string>

#include "game/core/panels/Panel.h"

namespace panels {

inline constexpr Panel<> settings{"Panel_Set"};
inline constexpr Panel<> language{"Panel_ChangeLanguage"};
inline constexpr Panel<> headIcon{"Panel_HeadEdit"};
inline constexpr Panel<> rename{"Panel_ChangeName"};
inline constexpr Panel<> login{"Panel_Login"};
inline constexpr Panel<bool> switchAccount{"Panel_SwitchAccount"};  // true: the guest gets an account
inline constexpr Panel<> bindAccount{"Panel_BindAccount"};
inline constexpr Panel<> deleteAccount{"Panel_DeleteAccount"};
inline constexpr Panel<> servers{"Panel_SelectServer"};
inline constexpr Panel<int> agreement{"Panel_IntroLayer"};  // IntroLayerCtrl's pages
inline constexpr Panel<> report{"Panel_Report"};
inline constexpr Panel<> review{"Panel_Review"};
inline constexpr Panel<> debugCity{"Panel_cheatInMain"};
inline constexpr Panel<> debugBattle{"Panel_cheatInGame"};

// A bare name and no Panel, so it carries neither an order nor argument types.
inline constexpr std::string_view block = "Panel_Block";  // a template that takes all touches

}  // namespace panels
