/*
 * Numbers of the texts for tasks, errands and the rewards of each day.
 */
#pragma once

namespace tips {

inline constexpr int today = 3171, thisWeek = 3172;
inline constexpr int tasks = 3440;
inline constexpr int dailyErrands = 2014;
inline constexpr int town = 2334;
// Cards count from 0, so 0 gives 3671 and 13 gives 3684; the range is not checked here.
constexpr int greeting(int card) { return 3671 + card; }  // 0 to 13, a short one for signing in
inline constexpr int dayNumber = 1086;                    // {0}
inline constexpr int comesLater = 1108;
inline constexpr int missedDay = 253;
inline constexpr int dayTab = 1142;  // {0}
inline constexpr int allSevenDays = 3444;
inline constexpr int opensIn = 1611;  // {0} time

}  // namespace tips
