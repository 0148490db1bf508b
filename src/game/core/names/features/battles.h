#pragma once

// Battles that open as the player gets on: rows of UnlockFuncTable.
namespace UnlockFuncIdx {

inline constexpr int dailyChallenges = 14;
inline constexpr int interestChallenge = 15;
inline constexpr int goldRun = 17;
inline constexpr int patternRun = 18;
inline constexpr int artifactRun = 69;  // also its pass
inline constexpr int petRun = 89;
inline constexpr int petRunPass = 88;
inline constexpr int TowerDefense = 51;  // night shifts
inline constexpr int Pvp = 90;

}  // namespace UnlockFuncIdx
