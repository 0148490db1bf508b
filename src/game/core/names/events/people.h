/*
 * Declares the events for mail, notices, friends and likes; those without a value only say that
 * something changed, so a listener has to look up what, while the int names one mail or tab.
 */
#pragma once
#include "engine/object/Event.h"

namespace events {

inline constexpr Event<> mailsChanged{"MailListChange"};
inline constexpr Event<int> mailClaimed{"MailGetReward"};  // sequence number
inline constexpr Event<> noticesChanged{"NoticeChanged"};
inline constexpr Event<int> noticeTabTouched{"NoticeTabScroll"};  // tab id
inline constexpr Event<> friendsChanged{"RefreshFriendPanel"};
inline constexpr Event<> friendRequestsChanged{"RefreshApplyList"};
inline constexpr Event<> blackListChanged{"RefreshBlackList"};
inline constexpr Event<> likesChanged{"RefreshLikeRanking"};

}  // namespace events
