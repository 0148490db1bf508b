/*
 * Setting numbers for counts of draws: in all, today's, and those since the last sure hit.
 */
#pragma once

namespace settings {

inline constexpr int gemAndLimitedDraws = 6;
inline constexpr int normalDraws = 7;
inline constexpr int goldDraws = 8;
inline constexpr int normalDrawsToday = 26;
inline constexpr int goldDrawsToday = 27;
// Draws since the last sure hit.
inline constexpr int limitedDrawPity = 70;
inline constexpr int limitedDrawPity2 = 71;
inline constexpr int normalDrawPity = 72;
inline constexpr int goldDrawPity = 73;
// Stands apart from 70 to 73, so no loop over one range reaches it.
inline constexpr int gemDrawPity = 5154;

}  // namespace settings
