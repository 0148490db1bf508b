#pragma once

// Marks on draws, shops and offers, see growth.h.
namespace redDots {

inline constexpr int goldDrawTicket = 71;
inline constexpr int normalDrawTicket = 72;
inline constexpr int treasureDraw = 59;
inline constexpr int treasureRefresh = 60;
inline constexpr int treasureAdvert = 61;
constexpr int treasureCrown(int crown) { return 61 + crown; }  // 1 to 3
inline constexpr int advertWheel = 69;
inline constexpr int storeAdvert = 38;
inline constexpr int storePresent = 101;  // 1 diamonds, 2 gold
inline constexpr int passes = 30;         // the key is one of them
inline constexpr int piggyBank = 40;
inline constexpr int dailyGifts = 45;
inline constexpr int dailyDiscount = 82;
inline constexpr int weeklyDiscount = 83;
constexpr int firstRecharge(int type) { return 92 + type; }  // 0 to 2
constexpr int rechargeWeek(int type) { return 86 + type; }   // 0 and 1
inline constexpr int rechargeRewards = 68;
inline constexpr int relayGifts = 84;

}  // namespace redDots
