#pragma once

// Items that open or pay for one thing each.
namespace items {

inline constexpr int revive = 24;
inline constexpr int adFree = 32;    // as long as it is owned
inline constexpr int adTicket = 33;  // instead of one advert
inline constexpr int treasureKey = 57;

}  // namespace items
