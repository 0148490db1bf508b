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

}  // namespace settings
