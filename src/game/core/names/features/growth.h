#pragma once

// What opens as the player gets on: rows of UnlockFuncTable. Here the pages of the city, and what grows.
namespace features {

inline constexpr int buildings = 1;
inline constexpr int difficulties = 2;
inline constexpr int stageMap = 3;
inline constexpr int role = 4;
inline constexpr int store = 5;

inline constexpr int dragon = 6;
inline constexpr int towers = 7;
inline constexpr int towerTech = 8;
inline constexpr int gems = 50;
inline constexpr int pasture = 79;
inline constexpr int artifactBoxes = 46;

}  // namespace features
