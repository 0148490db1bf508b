#pragma once

// What the Debate Club pays, and takes for a debate.
namespace items {

inline constexpr int arenaCoins = 71;
inline constexpr int arenaCoupon = 72;

}  // namespace items
