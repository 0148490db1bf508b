#pragma once

// What scales the attack, the health and the pauses. Rows of AttrTable, see attributes.h.
namespace attributes {

inline constexpr int waitingTime = 8;  // share of the time between two attacks; what it scales becomes less
inline constexpr int attackRate = 17;  // share, on top of the attack
inline constexpr int healthRate = 18;
inline constexpr int attackForNow = 162;  // share, with what lasts only for some seconds

}  // namespace attributes
