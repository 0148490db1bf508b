/*
 * Setting numbers for artifacts: points by span of time, and boxes and suits by track.
 */
#pragma once

namespace settings {

inline constexpr int artifactRoundStart = 5127;
inline constexpr int artifactPoints = 5128;
inline constexpr int artifactPointsToday = 5129;
inline constexpr int artifactPointsWeek = 5130;
constexpr int artifactBoxesOpened(int track) { return 5131 + track; }  // 0: level 4, 1: level 5
// Track 0 gives 5150 and track 1 gives 5151; 5153 is lastGem.
constexpr int artifactSuits(int track) { return 5150 + track; }        // flags of SuitEum

}  // namespace settings
