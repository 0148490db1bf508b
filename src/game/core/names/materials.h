#pragma once

// What towers and the dragon grow with; what others do stands in materials/ beside it.
namespace items {

inline constexpr int techStone = 40;
inline constexpr int staminaBooster = 43;  // raises the most that stamina can grow to
inline constexpr int dragonSweet = 45;     // for its skills

}  // namespace items
