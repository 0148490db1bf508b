#pragma once

// Of the hero alone, by the rows of AttrTable. A "share" of 0.1 is 10 percent; "percent" counts as it stands.
namespace attributes {

inline constexpr int walkingSpeed = 3;
inline constexpr int flyingSpeed = 4;      // share, of what his skills throw
inline constexpr int lastingTime = 9;      // share, of his skills
inline constexpr int size = 14;            // share, of his skills
inline constexpr int lives = 21;           // parts of one, too: it begins with so much health
inline constexpr int slowNeighbours = 22;  // a factor: several multiply
inline constexpr int highSpirits = 29;     // share of attack while he has at least half his health
inline constexpr int arenaAttack = 36;     // share

}  // namespace attributes
