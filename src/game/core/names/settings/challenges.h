#pragma once

namespace settings {

inline constexpr int stageSweeps = 2701;                        // today
constexpr int resourceRuns(int type) { return 46 + type; }      // today; 0 and 1, the others are statistics
constexpr int interestEffect(int index) { return 48 + index; }  // today's three
constexpr int interestChest(int index) { return 51 + index; }   // today; 2 is taken
inline constexpr int interestRuns = 55;                         // today

}  // namespace settings
