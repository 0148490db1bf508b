#pragma once

// What StatMng counts, each for today, this week, this month and ever. Shops, growth and battles stand in
// stats/ beside it.
namespace stats {

inline constexpr int logins = 1;
inline constexpr int signIns = 41;
inline constexpr int daysPlayed = 2;
inline constexpr int secondsPlayed = 15;

// ---- money and items; amounts ----
inline constexpr int staminaSpent = 7;
inline constexpr int staminaForAdverts = 8;   // times
inline constexpr int staminaForDiamonds = 9;  // times
inline constexpr int staminaRefills = 10;     // both
inline constexpr int goldSpent = 11;
inline constexpr int goldGained = 12;
inline constexpr int diamondsSpent = 13;
inline constexpr int diamondsGained = 14;
inline constexpr int inkGathered = 23;

}  // namespace stats
