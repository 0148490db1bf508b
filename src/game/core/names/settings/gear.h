#pragma once

namespace settings {

inline constexpr int highestEquipLevel = 9;
inline constexpr int lowestWornLevel = 10;  // the best that the lowest of the six slots ever was
inline constexpr int lowestWornQuality = 13;
inline constexpr int woreEpic = 11;
constexpr int equipSlotLevel(int slot) { return 6510 + slot; }

}  // namespace settings
