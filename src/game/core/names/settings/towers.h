/*
 * Setting numbers for the levels of towers and techs, and for tech resets.
 */
#pragma once

namespace settings {

inline constexpr int highestTowerLevel = 21;
inline constexpr int highestTechSum = 14;
inline constexpr int techResets = 2702;
inline constexpr int techRefunded = 6301;
inline constexpr int techRefundAmount = 6303;
constexpr int towerLevel(int towerType) { return 100 + towerType; }
// Tech 5 gives 205; tech 100 would run into achievement(0), 300.
constexpr int techLevel(int tech) { return 200 + tech; }

}  // namespace settings
