#pragma once

// What hits do, and what is left of them. Rows of AttrTable, see attributes.h.
namespace attributes {

inline constexpr int thickSkin = 5;      // points of a hit that do nothing
inline constexpr int armour = 6;         // share of a hit that is taken off
inline constexpr int greatHits = 16;     // percent of all hits
inline constexpr int greatDamage = 19;   // percent that great hits do more
inline constexpr int damageOfAHit = 70;  // on top of each

}  // namespace attributes
