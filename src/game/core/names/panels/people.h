#pragma once
#include "game/core/names/boards.h"
#include "game/core/panels/Panel.h"

namespace panels {

inline constexpr Panel<> friends{"Panel_Friend"};
inline constexpr Panel<bool> friendPost{"Panel_FriendApply"};  // presents, or else requests
inline constexpr Panel<> ranking{"Panel_Ranking"};
inline constexpr Panel<boards::Board> rankingOf{"Panel_Ranking"};  // this one first
inline constexpr Panel<> rankingHelp{"Panel_RankingDes"};
inline constexpr Panel<int> player{"Panel_UserInfo"};  // the number of whoever it is; ours, too
inline constexpr Panel<> referralCode{"Panel_UseRefCode"};

}  // namespace panels
