#pragma once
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
inline constexpr Panel<> share{"Panel_Share"};

}  // namespace panels
