#pragma once

// Draws and boxes that give items, see sources.h.
namespace sources {

inline constexpr int limitedDraw = 1;
inline constexpr int goldDraw = 2;
inline constexpr int gemDraw = 5;
inline constexpr int normalDraw = 8;
inline constexpr int treasure = 7;  // its board and its keys
inline constexpr int chest = 9;     // also boxes of one's choice and the end of a battle
inline constexpr int advertWheel = 52;
inline constexpr int atticBoxes = 70;  // those that tasks fill

}  // namespace sources
