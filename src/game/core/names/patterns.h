#pragma once

// Each raises its equipment slot.
namespace items {

inline constexpr int weaponPattern = 18;
inline constexpr int glovePattern = 19;
inline constexpr int ringPattern = 20;
inline constexpr int hatPattern = 21;
inline constexpr int coatPattern = 22;
inline constexpr int bootPattern = 23;

}  // namespace items
