#pragma once

// Battles, see stats.h.
namespace stats {

inline constexpr int commonKills = 19;
inline constexpr int eliteKills = 20;
inline constexpr int bossKills = 21;
constexpr int killsOf(int grade) { return 18 + grade; }  // see grades.h
inline constexpr int battlesLost = 25;
inline constexpr int battlesWon = 26;
inline constexpr int stageBattles = 27;  // won or lost, as all below; and lost night shifts
inline constexpr int difficultyBattles = 28;
inline constexpr int goldRuns = 35;      // challenge 10001
inline constexpr int patternRuns = 42;   // 10002
inline constexpr int artifactRuns = 58;  // 10003
inline constexpr int petRuns = 59;       // 10004

}  // namespace stats
