#pragma once

// What heroes, towers, the dragon and pets are made of, by the rows of AttrTable: here what all of them have
// and nothing else, beside it in attributes/ the rest. Those that only one thing reads are named where it
// does. A "share" of 0.1 is 10 percent; "percent" counts as it stands.
namespace attributes {

inline constexpr int attack = 1;
inline constexpr int health = 2;

}  // namespace attributes
