#pragma once
#include "game/core/names/boards.h"
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

struct NoticeItemData;

namespace panels {

inline constexpr Panel<> mails{"Panel_Mail"};
inline constexpr Panel<int> mail{"Panel_MailDetail"};                // its sequence number
inline constexpr Panel<> lastPage{"Panel_LastPage", orders::popUp};  // how the story ends
inline constexpr Panel<> notices{"Panel_Notice"};
inline constexpr Panel<NoticeItemData> notice{"Panel_Notice"};  // this one alone
inline constexpr Panel<> publisherEvents{"Panel_FaxingHuodong"};
inline constexpr Panel<> friends{"Panel_Friend"};
inline constexpr Panel<bool> friendPost{"Panel_FriendApply"};  // presents, or else requests
inline constexpr Panel<> ranking{"Panel_Ranking"};
inline constexpr Panel<boards::Board> rankingOf{"Panel_Ranking"};  // this one first
inline constexpr Panel<> rankingHelp{"Panel_RankingDes"};
inline constexpr Panel<int> player{"Panel_UserInfo"};  // the number of whoever it is; ours, too
inline constexpr Panel<> share{"Panel_Share"};
inline constexpr Panel<> referralCode{"Panel_UseRefCode"};

}  // namespace panels
