#pragma once

namespace tips {

constexpr int difficulty(int level) { return 36 + level; }      // 0 to 2
constexpr int difficultyRule(int index) { return 40 + index; }  // 0 to 4; "head:tail", {0} percent or number
constexpr int stageRule(int rule) { return 1616 + rule; }       // StageTable::MadRule, on the panel ...
constexpr int stageRuleFirst(int rule) { return 1624 + rule; }  // ... and when it is met first
constexpr int regionName(int region) { return 2700 + region; }  // StageTable::Map
constexpr int arrival(int region) { return 3824 + region; }     // from the second on
inline constexpr int stageName = 1101;                          // {0} number
inline constexpr int stageNeeded = 49;                          // {0} name
inline constexpr int levelNeeded = 1376;                        // {0}
inline constexpr int difficultyNeeded = 39;                     // {0} name
inline constexpr int resistances = 125;                         // {0}
inline constexpr int unlocks = 126;                             // {0}
inline constexpr int stageProgress = 127;                       // {0} percent
inline constexpr int stageBelow10 = 128;
inline constexpr int allStagesWon = 155;
inline constexpr int chestAfter = 1039;  // {0} minutes
inline constexpr int chestAtVictory = 1041;
inline constexpr int rewardAfter = 1042;  // {0} minutes
inline constexpr int rewardAtVictory = 1044;
inline constexpr int paidAgain = 4181;
inline constexpr int sweepsToday = 1359;  // {0} so far
inline constexpr int cheaperTomorrow = 4745;
inline constexpr int quietNights = 4960;  // {0} so many
inline constexpr int nightsSwept = 4961;  // {0} so many
inline constexpr int challengeName = 1150;

}  // namespace tips
