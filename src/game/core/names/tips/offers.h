#pragma once

// Offers and passes.
namespace tips {

inline constexpr int luggage = 2790;        // {0} stage on which it was left
inline constexpr int piggyBankFull = 78;    // {0} diamonds
inline constexpr int piggyBankFills = 79;   // {0} most; bought
inline constexpr int piggyBankTeaser = 80;  // {0} most; not bought yet
inline constexpr int discount = 1178;       // {0}: see discountText
inline constexpr int giftNotYet = 1635;
inline constexpr int offerOne = 1422;  // {0} item, {1} count
inline constexpr int defeatOfferWords = 3160;
inline constexpr int moreLuggage = 4800;     // the same, when he has bought some like it
inline constexpr int stagePackWords = 3161;  // {0} stage
inline constexpr int oncePerDay = 3163;
inline constexpr int oncePerWeek = 3164;
inline constexpr int twoOfChoice = 3165;
inline constexpr int secondThoughts = 3170;
inline constexpr int allHalves = 3166;
inline constexpr int allHalvesTomorrow = 1680;
inline constexpr int passHolds = 1682;     // {0} rewards at once, {1} later
inline constexpr int passHoldsAll = 3218;  // at once
inline constexpr int thirtyDays = 1683;
constexpr int passName(int way) { return 3210 + way; }  // see passes.h
inline constexpr int passLevel = 3219;
// Of the paid ones, 1 and 2.
constexpr int passTier(bool isOfLevels, int tier) { return (isOfLevels ? 3213 : 3215) + tier; }
inline constexpr int bundleDays = 1554;  // {0}
inline constexpr int chooseReward = 1562;
inline constexpr int chooseAllRewards = 1563;
inline constexpr int notReached = 1076;  // a day, or what an achievement asks for
inline constexpr int advertWheel = 2317;
inline constexpr int rechargeWeek = 2321;
inline constexpr int rechargePerDay = 1138;  // {0} price
inline constexpr int rechargeGoal = 1564;    // {0} day, {1} price
inline constexpr int rechargeSum = 1345;     // {0} price
inline constexpr int rechargeToNext = 1348;  // {0} price
inline constexpr int rechargePack = 1349;    // {0} number
inline constexpr int firstRechargeHelp = 1204;
inline constexpr int firstRechargeHelp1 = 1568;
inline constexpr int firstRechargeHelp2 = 1569;
inline constexpr int claimToday = 1205;
inline constexpr int claimLater = 1206;
inline constexpr int firstRechargeTab = 1566;  // {0} price
inline constexpr int buyFirst = 1337;

}  // namespace tips
