#pragma once

namespace settings {

inline constexpr int nextDay = 22;  // times
inline constexpr int nextWeek = 23;
inline constexpr int nextMonth = 24;
inline constexpr int recordedWeekday = 25;
inline constexpr int staminaSince = 45;    // since when the next point of stamina grows
inline constexpr int freeGoldDraw = 35;    // time
inline constexpr int clockDoubted = 6407;  // 1: the last day has begun with times that can't be

}  // namespace settings
