#pragma once

// What fallen monsters leave on the ground.
namespace items {

inline constexpr int ink = 6;       // gathered and spent within one battle, never saved
inline constexpr int smallOrb = 8;  // battle experience
inline constexpr int middleOrb = 9;
inline constexpr int largeOrb = 10;
inline constexpr int inkpot = 11;

}  // namespace items
