#pragma once

// Diamonds, gold and bookmarks for money. Rows of IapTable, see offers.h.
namespace offers {

inline constexpr int smallestPurse = 1;  // their prices are also what a day of the recharge week asks for
inline constexpr int smallPurse = 2;
inline constexpr int largestPurse = 6;
inline constexpr int firstPiggyBank = 21;
inline constexpr int firstBookmarks = 74;  // packs to revive with, the smallest first
inline constexpr int lastBookmarks = 80;
inline constexpr int firstGold = 64;
inline constexpr int lastGold = 70;

}  // namespace offers
