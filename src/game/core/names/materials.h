#pragma once

// What things grow with.
namespace items {

inline constexpr int artifactPolish = 34;
inline constexpr int techStone = 40;
inline constexpr int staminaBooster = 43;  // raises the most that stamina can grow to
inline constexpr int gemReroll = 56;
inline constexpr int dragonSweet = 45;  // for its skills
inline constexpr int petFood = 68;
constexpr int petToken(int pet) { return 62 + pet; }
constexpr int skinToken(int skin) { return 72 + skin; }

}  // namespace items
