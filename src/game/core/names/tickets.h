#pragma once

// Items that open or pay for one thing each.
namespace items {

inline constexpr int revive = 24;
inline constexpr int normalDrawTicket = 25;
inline constexpr int goldDrawTicket = 26;
inline constexpr int limitedDrawTicket = 42;
inline constexpr int gemDrawTicket = 58;  // ten a draw
inline constexpr int adFree = 32;         // as long as it is owned
inline constexpr int adTicket = 33;       // instead of one advert
inline constexpr int treasureKey = 57;
inline constexpr int arenaCoupon = 72;

}  // namespace items
