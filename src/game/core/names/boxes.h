#pragma once

// Boxes that hold what things grow with.
namespace items {

inline constexpr int patternBox = 28;
inline constexpr int weaponBox = 37;
inline constexpr int specialEquipBox = 38;
inline constexpr int artifactBox4 = 39;  // by the artifact's level
inline constexpr int artifactBox5 = 41;
inline constexpr int artifactReward = 61;  // of the artifact challenge
inline constexpr int chosenArtifactBox = 47;
inline constexpr int chosenEquipBox = 48;

}  // namespace items
