#pragma once

namespace settings {

inline constexpr int monthCardEnd = 68;
inline constexpr int monthCardShown = 6384;                   // today
inline constexpr int victoriesDoubled = 96;                   // today
inline constexpr int profitPaid = 5137;                       // today
inline constexpr int profitPaidUntil = 6400;                  // midnight after the last day that was paid
constexpr int sevenDayCard(int card) { return 6379 + card; }  // 0 and 1
constexpr int sevenDayCardTime(int card) { return 6382 + card; }

}  // namespace settings
