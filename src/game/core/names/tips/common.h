#pragma once

namespace tips {

inline constexpr int claimed = 1141;
inline constexpr int soldOut = 1115;
inline constexpr int owned = 72;
inline constexpr int inUse = 31;
inline constexpr int nothingYet = 1511;
inline constexpr int filling = 10;
inline constexpr int highestLevel = 1140;
inline constexpr int unnamed = 51;  // a user id follows
inline constexpr int clockUnknown = 1200;
inline constexpr int limitReached = 1127;  // for today
inline constexpr int allClaimed = 1271;    // just now, or before

}  // namespace tips
