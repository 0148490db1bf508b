#pragma once

// What things grow with, and boxes that hold it.
namespace items {

inline constexpr int artifactPolish = 34;
inline constexpr int techStone = 40;
inline constexpr int staminaBooster = 43;  // raises the most that stamina can grow to
inline constexpr int gemReroll = 56;
inline constexpr int dragonSweet = 45;  // for its skills
inline constexpr int petFood = 68;
constexpr int petToken(int pet) { return 62 + pet; }
constexpr int skinToken(int skin) { return 72 + skin; }
inline constexpr int patternBox = 28;
inline constexpr int weaponBox = 37;
inline constexpr int specialEquipBox = 38;
inline constexpr int artifactBox4 = 39;  // by the artifact's level
inline constexpr int artifactBox5 = 41;
inline constexpr int artifactReward = 61;  // of the artifact challenge
inline constexpr int chosenArtifactBox = 47;
inline constexpr int chosenEquipBox = 48;

}  // namespace items
