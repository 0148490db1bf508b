#pragma once

// Tasks, presents and offers that open as the player gets on: rows of UnlockFuncTable.
namespace features {

inline constexpr int presents = 99;
inline constexpr int sevenDays = 19;
inline constexpr int achievements = 20;
inline constexpr int signIn = 21;
inline constexpr int dailyTasks = 23;
inline constexpr int mail = 41;
inline constexpr int ranking = 75;
inline constexpr int friends = 76;

inline constexpr int levelPass = 22;
inline constexpr int events = 24;
inline constexpr int firstRecharge = 39;
inline constexpr int piggyBank = 40;
inline constexpr int dailyGifts = 45;
inline constexpr int triggerOffers = 73;
inline constexpr int discounts = 81;

}  // namespace features
