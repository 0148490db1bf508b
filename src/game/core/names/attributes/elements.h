#pragma once

// What the elements 1 to 6 do, by the rows of AttrTable.
namespace attributes {

constexpr int damageOf(int element) { return 69 + element; }  // 1 to 6
inline constexpr int venomDamage = 71;
inline constexpr int arcaneDamage = 72;
inline constexpr int stormDamage = 73;
inline constexpr int frostDamage = 74;
inline constexpr int fireDamage = 75;

constexpr int elementOfResistance(int attribute) { return attribute - 63; }
constexpr int resisted(int element) { return 63 + element; }

}  // namespace attributes
