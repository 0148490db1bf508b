#pragma once

namespace settings {

inline constexpr int playerLevel = 17;
inline constexpr int dragonLevel = 16;
inline constexpr int highestTowerLevel = 21;
inline constexpr int highestTechSum = 14;
inline constexpr int highestEquipLevel = 9;
inline constexpr int lowestWornLevel = 10;  // the best that the lowest of the six slots ever was
inline constexpr int lowestWornQuality = 13;
inline constexpr int woreEpic = 11;
inline constexpr int techResets = 2702;
inline constexpr int techRefunded = 6301;
inline constexpr int techRefundAmount = 6303;
constexpr int towerLevel(int towerType) { return 100 + towerType; }
constexpr int techLevel(int tech) { return 200 + tech; }
constexpr int equipSlotLevel(int slot) { return 6510 + slot; }

}  // namespace settings
