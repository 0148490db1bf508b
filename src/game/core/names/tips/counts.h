/*
 * Numbers of the texts that stand around an amount, such as a level or a time left; where {0} is
 * noted, the caller must supply that amount.
 */
#pragma once

namespace tips {

inline constexpr int level = 2;          // {0}
inline constexpr int levelAlone = 2804;  // beside its number
inline constexpr int days = 23;
inline constexpr int endsIn = 1096;     // {0} time
inline constexpr int timesLeft = 22;    // {0}
inline constexpr int leftToday = 1488;  // {0}
inline constexpr int chance = 1363;
inline constexpr int seconds = 1701;  // {0}
inline constexpr int metres = 1702;   // {0}
inline constexpr int perHour = 1703;  // {0}

}  // namespace tips
