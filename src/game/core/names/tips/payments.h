#pragma once

// Prices, payments and adverts.
namespace tips {

inline constexpr int thanksForBuying = 73;
inline constexpr int paymentRefused = 1642;
inline constexpr int paymentUnderWay = 1643;
inline constexpr int payFor = 1646;     // {0} price, {1} name
inline constexpr int dailyProfit = 74;  // a title
inline constexpr int cardExpired = 75;
inline constexpr int noAdvertsOffer = 1401;
inline constexpr int noAdvertsForSweeps = 1403;
inline constexpr int useAdvertTicket = 1092;
inline constexpr int noAdvertNow = 1353;
inline constexpr int advertReady = 1354;
inline constexpr int advertNotCounted = 1199;
inline constexpr int firstTimeBonus = 1180;
inline constexpr int someOf = 1181;   // {0} now, {1} most
inline constexpr int lack = 19;       // {0} item, {1} how many
inline constexpr int lackTag = 1577;  // the same, for the tags of the pets 1 to 4
inline constexpr int lackLastTag = 1578;
inline constexpr int noMoreAdverts = 91;    // today
inline constexpr int staminaPrices = 1681;  // {0} diamonds now, {1} after that, {2} tomorrow
inline constexpr int soldOnce = 3225;
inline constexpr int eachSevenDays = 3226;
inline constexpr int forAdvert = 3227;
inline constexpr int freeGift = 1251;
inline constexpr int codeUnknown = 1196;
inline constexpr int codeFailed = 1197;
inline constexpr int codeUsed = 1198;

}  // namespace tips
