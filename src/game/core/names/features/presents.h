#pragma once

// Tasks, presents and offers that open as the player gets on: rows of UnlockFuncTable.
namespace UnlockFuncIdx {

inline constexpr int presents = 99;
inline constexpr int SevenDay = 19;
inline constexpr int Achievement = 20;
inline constexpr int SignIn = 21;
inline constexpr int Daily = 23;
inline constexpr int Mail = 41;
inline constexpr int Ranking = 75;
inline constexpr int Friend = 76;

inline constexpr int Token = 22;  // the pass of levels
inline constexpr int Event = 24;
inline constexpr int Shouchong = 39;        // welcome packs
inline constexpr int Cunqianguan = 40;      // the tin pig
inline constexpr int DailyLimit = 45;       // tea time
inline constexpr int TriggerGoodGift = 73;  // offers that come by themselves
inline constexpr int DiscountGift = 81;

}  // namespace UnlockFuncIdx
