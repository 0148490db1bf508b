#pragma once

// Points and coins that are worth something in one place only.
namespace items {

inline constexpr int experience = 4;  // the player's
inline constexpr int dailyPoints = 7;
inline constexpr int weeklyPoints = 27;
inline constexpr int sevenDayPoints = 29;

}  // namespace items
