#pragma once

// What nearly everything costs or gives, and nothing else, since a new line here builds half the game again.
// Other items with a role in the rules stand by their kind in points.h, arenaCoins.h, orbs.h, pickups.h,
// tickets.h, drawTickets.h, boxes.h, patterns.h and materials.h, all the rest only in ItemTable.
namespace items {

inline constexpr int diamonds = 1;
inline constexpr int gold = 2;
inline constexpr int stamina = 3;  // energy

}  // namespace items
