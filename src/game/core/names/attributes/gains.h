#pragma once

// What the hero gains from battles, by the rows of AttrTable. Shares, unless it says something else.
namespace attributes {

inline constexpr int letterReach = 10;  // percent from further away that he picks things up
inline constexpr int experience = 12;   // shares of what he gains
inline constexpr int goldOfBattles = 13;
inline constexpr int ink = 15;
inline constexpr int plansAtTheStart = 119;

}  // namespace attributes
