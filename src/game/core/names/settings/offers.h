#pragma once

namespace settings {

// ---- offers ----
inline constexpr int nextOfferByItself = 6398;   // time from which on one may open
inline constexpr int openedByThemselves = 6403;  // flags: which have
namespace openedOffer {
inline constexpr int daily = 1;
inline constexpr int welcome = 2;
inline constexpr int defeat = 3;
inline constexpr int started = 4;
inline constexpr int piggyBank = 5;
}  // namespace openedOffer
inline constexpr int superGiftEnd = 90;
inline constexpr int piggyBank = 67;  // diamonds in it
inline constexpr int piggyBankOffer = 75;
inline constexpr int monthCardEnd = 68;
inline constexpr int monthCardShown = 6384;   // today
inline constexpr int victoriesDoubled = 96;   // today
inline constexpr int profitPaid = 5137;       // today
inline constexpr int profitPaidUntil = 6400;  // midnight after the last day that was paid

inline constexpr int rechargeSteps = 92;  // flags: steps taken, and 10 once the cycle has begun
inline constexpr int rechargeAmount = 93;
inline constexpr int rechargeCycles = 94;
inline constexpr int rechargeEnd = 6402;  // of the event to which these three belong
inline constexpr int rechargeWeekEnd = 5474;
inline constexpr int rechargeWeekClaims = 5475;                 // flags, the next two among them:
inline constexpr int rechargeDayCounted = 23;                   // today's lower target is reached ...
inline constexpr int rechargeDayCountedHigh = 24;               // ... and its higher one
constexpr int rechargeWeekPaid(int day) { return 5475 + day; }  // 1 to 7; hundredths
inline constexpr int rechargeDays = 5483;                       // for the lower target of a day ...
inline constexpr int rechargeDaysHigh = 5484;                   // ... and for the higher one

inline constexpr int firstRechargeShown = 74;
constexpr int firstRechargeDays(int type) {
    return type == 0 ? 56 : 5484 + type;
}  // days claimed; type 0 to 2
constexpr int firstRechargeStart(int type) { return type == 0 ? 5111 : 5486 + type; }

constexpr int streakChest(int chest) { return 5114 + chest; }  // 0 to 2
inline constexpr int streakStart = 5117;
inline constexpr int streakDays = 5118;
constexpr int dailyGift(int gift) { return 5119 + gift; }  // 0 to 4
inline constexpr int dailyGiftsEnd = 5124;
inline constexpr int dailyGiftsShown = 5125;
inline constexpr int streakLeftOver = 5141;     // flags: chests that wait in the mail ...
inline constexpr int streakLeftOverEnd = 5142;  // ... until then

inline constexpr int discountsBought = 5470;  // flags: cleared daily once their week is over
inline constexpr int discountsOfDay = 5471;   // flags
inline constexpr int discountsOfWeek = 5472;  // flags
inline constexpr int discountWeekEnd = 5473;
constexpr int discountAdverts(int type) { return 5644 + type; }

inline constexpr int relayGifts = 5680;  // flags
inline constexpr int lastRelayOffer = 5681;

constexpr int triggerOfferStart(int type) { return 6370 + type; }
inline constexpr int goldDrawOffer = 6373;  // 1 once bought
inline constexpr int gemDrawOffer = 6374;
inline constexpr int rerollOffer = 6375;
inline constexpr int shortageOffer = 6376;
inline constexpr int failureOffer = 6388;  // when it was shown
inline constexpr int failureOfferAgain = 6389;

inline constexpr int epicGemBought = 6377;
inline constexpr int heroSwordBought = 6378;
inline constexpr int heroSwordTime = 6381;
constexpr int sevenDayCard(int card) { return 6379 + card; }  // 0 and 1
constexpr int sevenDayCardTime(int card) { return 6382 + card; }
constexpr int newGift(int gift) { return 5647 + gift; }

// ---- passes: tier 0 is free; `row` is a row of its table ----
inline constexpr int levelPassTier1 = 18;  // owned
inline constexpr int levelPassTier2 = 19;
constexpr int levelPassReward(int tier, int row) { return 840 + tier * 20 + row; }

inline constexpr int artifactRunPassTier1 = 6307;  // runs of challenge 10003
inline constexpr int artifactRunPassTier2 = 6308;
constexpr int artifactRunPassReward(int tier, int row) { return 6308 + tier * 20 + row; }

inline constexpr int chapterPassTier1 = 5521;
inline constexpr int chapterPassTier2 = 5522;
constexpr int chapterPassReward(int tier, int row) { return 5509 + tier * 20 + row; }

inline constexpr int petRunPassTier1 = 5523;  // runs of challenge 10004
inline constexpr int petRunPassTier2 = 5524;
constexpr int petRunPassReward(int tier, int row) { return 5556 + tier * 20 + row; }

}  // namespace settings
