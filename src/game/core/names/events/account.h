#pragma once
#include "engine/object/Event.h"

namespace events {

inline constexpr Event<> enterGame{"EnterGame"};  // the player is logged in and may begin
inline constexpr Event<> serverChosen{"RefreshServerInfo"};
inline constexpr Event<> referralCodeKnown{"RefCodeChange"};
inline constexpr Event<> userInfoChanged{"RefreshUserInfo"};  // the player has another name
inline constexpr Event<int> headTouched{"RefreshHeadInfo"};   // icon id

}  // namespace events
