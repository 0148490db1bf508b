#pragma once

// What parcels are opened with.
namespace items {

inline constexpr int normalDrawTicket = 25;
inline constexpr int goldDrawTicket = 26;
inline constexpr int limitedDrawTicket = 42;
inline constexpr int gemDrawTicket = 58;  // ten a draw

}  // namespace items
