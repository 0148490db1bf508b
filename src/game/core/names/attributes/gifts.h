#pragma once

// What the hero gives to others, by the rows of AttrTable.
namespace attributes {

inline constexpr int dragonAttack = 174;
inline constexpr int dragonHealth = 175;
inline constexpr int dragonPatience = 178;  // taken off every hit on the dragon
inline constexpr int dragonGreatHits = 181;
inline constexpr int dragonGreatDamage = 182;
inline constexpr int dragonDamageOfAHit = 186;
inline constexpr int towerAttack = 176;
inline constexpr int towerHealth = 177;
inline constexpr int towerWalls = 179;  // taken off every hit; towers have it under the same number
inline constexpr int towerGreatHits = 183;
inline constexpr int towerGreatDamage = 184;
inline constexpr int towerDamageOfAHit = 187;

}  // namespace attributes
