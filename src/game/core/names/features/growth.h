#pragma once

// What opens as the player gets on: rows of UnlockFuncTable. Here the pages of the city, and what grows.
namespace UnlockFuncIdx {

inline constexpr int Perform = 1;    // the workshops: Kettle's, towers and ideas
inline constexpr int Challenge = 2;  // worse days
inline constexpr int Combat = 3;     // the map
inline constexpr int Role = 4;
inline constexpr int Store = 5;

inline constexpr int DragonHome = 6;
inline constexpr int Tower = 7;
inline constexpr int TowerTech = 8;
inline constexpr int Gem = 50;
inline constexpr int PetPasture = 79;
inline constexpr int ArtiGift = 46;

}  // namespace UnlockFuncIdx
