#pragma once

// Marks on what leads to battles, see growth.h.
namespace redDots {

inline constexpr int newStage = 25;
inline constexpr int stageChest = 33;
inline constexpr int difficulties = 16;
inline constexpr int resourceRuns = 17;
inline constexpr int interestChallenge = 18;
inline constexpr int towerMode = 55;
inline constexpr int towerModeSweep = 56;
inline constexpr int arenaReward = 90;
inline constexpr int arenaTeam = 103;

}  // namespace redDots
