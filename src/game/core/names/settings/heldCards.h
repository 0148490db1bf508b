#pragma once

// Cards that the player has taken in any battle.
namespace settings {

inline constexpr int skillsHeld = 32004;                      // flags by type
inline constexpr int habitsHeld = 32005;                      // flags by attribute
constexpr int plansHeld(int group) { return 32006 + group; }  // flags, 32 cards in each

}  // namespace settings
