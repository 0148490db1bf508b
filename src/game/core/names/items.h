#pragma once

// Items with a role in the rules: money and points. Others stand in pickups.h, tickets.h, patterns.h and
// materials.h beside it, all the rest only in ItemTable.
namespace items {

inline constexpr int diamonds = 1;
inline constexpr int gold = 2;
inline constexpr int stamina = 3;     // energy
inline constexpr int experience = 4;  // the player's
inline constexpr int dailyPoints = 7;
inline constexpr int weeklyPoints = 27;
inline constexpr int sevenDayPoints = 29;
inline constexpr int arenaCoins = 71;

}  // namespace items
