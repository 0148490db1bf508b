#pragma once
#include "engine/object/OwnedCall.h"
#include "game/core/panels/Panel.h"
#include "game/core/panels/orders.h"

namespace panels {

inline constexpr Panel<> firstRecharge{"Panel_ShouChong"};
inline constexpr Panel<> rechargeRewards{"Panel_Leichong"};
inline constexpr Panel<int> crownOffer{"Panel_CrownPromote"};  // the offer
inline constexpr Panel<> dailyGifts{"Panel_DailyLimitGifts"};
inline constexpr Panel<int> dailyGiftsPage{"Panel_DailyLimitGifts"};  // this one alone: 0 or 1
inline constexpr Panel<> discounts{"Panel_DiscountGift"};
inline constexpr Panel<> superGift{"Panel_SuperGift"};
inline constexpr Panel<> helpGift{"Panel_HelpGift"};
inline constexpr Panel<> relayGift{"Panel_RelayGift"};
inline constexpr Panel<> defeatOffer{"Panel_FailLimitGifts"};
inline constexpr Panel<> runningOffers{"Panel_LimitGoodGift"};
inline constexpr Panel<> triggerOffer{"Panel_TriggerLimitGoodGift"};  // the one that has just begun ...
inline constexpr Panel<int> startedOffer{
    "Panel_TriggerLimitGoodGift"};  // ... or this kind, see runningOffers.h
inline constexpr Panel<> passes{"Panel_Token"};
inline constexpr Panel<> piggyBank{"cunqianguang"};
// So many diamonds have come, and who goes on afterwards.
inline constexpr Panel<int, OwnedCall<>> piggyBankFills{"cunqianguan", orders::popUp};

}  // namespace panels
