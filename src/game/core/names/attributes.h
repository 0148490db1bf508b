#pragma once

// What heroes, towers, the dragon and pets are made of, by the rows of AttrTable: here what all of them have,
// beside it in attributes/ the rest. Those that only one thing reads are named where it does. A "share" of
// 0.1 is 10 percent; "percent" counts as it stands.
namespace attributes {

inline constexpr int attack = 1;
inline constexpr int health = 2;
inline constexpr int thickSkin = 5;    // points of a hit that do nothing
inline constexpr int armour = 6;       // share of a hit that is taken off
inline constexpr int waitingTime = 8;  // share of the time between two attacks; what it scales becomes less
inline constexpr int greatHits = 16;   // percent of all hits
inline constexpr int attackRate = 17;  // share, on top of the attack
inline constexpr int healthRate = 18;
inline constexpr int greatDamage = 19;    // percent that great hits do more
inline constexpr int damageOfAHit = 70;   // on top of each
inline constexpr int attackForNow = 162;  // share, with what lasts only for some seconds

}  // namespace attributes
