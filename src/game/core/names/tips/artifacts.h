/*
 * Numbers of the texts about artifacts. Code names a text by its constant, and {0} or {1} in the
 * note beside it tells which values the caller must supply. One number is taken over from gems.h,
 * hence the include.
 */
#pragma once
#include "game/core/names/tips/gems.h"

namespace tips {

// An alias for 210: a new number for gemLocked changes what is said of artifacts too.
inline constexpr int artifactLocked = gemLocked;
inline constexpr int artifactAtCap = 1157;
inline constexpr int noArtifacts = 2408;
inline constexpr int filterHidesAll = 3035;
inline constexpr int gainsEntry = 1223;
inline constexpr int andAlso = 1224;      // {0} {1} the two of them
inline constexpr int gainsLevels = 1225;  // {0}
inline constexpr int rule = 1233;         // {0} number
inline constexpr int moreSuits = 1236;    // {0}
inline constexpr int antiqueOf = 1238;    // {0} quality
inline constexpr int breakUpDays = 1241;  // {0}
inline constexpr int breakUpPrecious = 1244;
inline constexpr int brokenUp = 1245;  // {0} what it gave
inline constexpr int chooseToBreakUp = 1246;
inline constexpr int buyBoxes = 1259;  // {0} how many
inline constexpr int openTen = 1261;
inline constexpr int openAll = 1272;
inline constexpr int boxesLeft = 1262;  // {0} how many
inline constexpr int noBoxes = 1266;
inline constexpr int wrongPart = 1270;
inline constexpr int anyEntry = 1082;

}  // namespace tips
