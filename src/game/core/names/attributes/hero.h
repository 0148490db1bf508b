#pragma once

// Of the hero alone, by the rows of AttrTable. A "share" of 0.1 is 10 percent; "percent" counts as it stands.
namespace attributes {

inline constexpr int walkingSpeed = 3;
inline constexpr int flyingSpeed = 4;   // share, of what his skills throw
inline constexpr int lastingTime = 9;   // share, of his skills
inline constexpr int letterReach = 10;  // percent from further away that he picks things up
inline constexpr int experience = 12;   // shares of what he gains
inline constexpr int goldOfBattles = 13;
inline constexpr int ink = 15;
inline constexpr int size = 14;            // share, of his skills
inline constexpr int lives = 21;           // parts of one, too: it begins with so much health
inline constexpr int slowNeighbours = 22;  // a factor: several multiply
inline constexpr int highSpirits = 29;     // share of attack while he has at least half his health
inline constexpr int arenaAttack = 36;     // share
inline constexpr int plansAtTheStart = 119;

}  // namespace attributes
