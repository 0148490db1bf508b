#pragma once

namespace tips {

inline constexpr int confirm = 1;
inline constexpr int cancel = 1216;
inline constexpr int claim = 1077;
inline constexpr int claimed = 1141;
inline constexpr int free = 1111;
inline constexpr int soldOut = 1115;
inline constexpr int owned = 72;
inline constexpr int inUse = 31;
inline constexpr int nothingYet = 1511;
inline constexpr int buy = 1114;
inline constexpr int home = 2112;
inline constexpr int map = 2003;
inline constexpr int filling = 10;
inline constexpr int highestLevel = 1140;
inline constexpr int unnamed = 51;  // a user id follows
inline constexpr int clockUnknown = 1200;
inline constexpr int limitReached = 1127;  // for today
inline constexpr int allClaimed = 1271;    // just now, or before

}  // namespace tips
