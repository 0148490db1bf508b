#pragma once

// Shops and offers that give or take items, see sources.h.
namespace sources {

inline constexpr int offer = 10;  // what a bought offer holds
inline constexpr int piggyBank = 12;
inline constexpr int shop = 13;
inline constexpr int staminaForDiamonds = 16;
inline constexpr int advert = 17;  // its reward, or the ticket that skips it
inline constexpr int rechargeReward = 42;
inline constexpr int firstRecharge = 44;
inline constexpr int giftCode = 48;
inline constexpr int dailyGift = 50;
inline constexpr int rechargeWeek = 60;
inline constexpr int relayGift = 69;

}  // namespace sources
