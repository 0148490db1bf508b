#pragma once

namespace settings {

inline constexpr int highestStage = 5;        // number of the last main stage won
inline constexpr int highestStageOrder = 81;  // its place on the road, errands included: opens features
inline constexpr int newStageOrder = 76;      // the stage that is marked as new
inline constexpr int towerModeStage = 84;
inline constexpr int playerLevel = 17;
inline constexpr int dragonLevel = 16;
inline constexpr int highestTowerLevel = 21;
inline constexpr int highestTechSum = 14;
inline constexpr int highestEquipLevel = 9;
inline constexpr int lowestWornLevel = 10;  // the best that the lowest of the six slots ever was
inline constexpr int lowestWornQuality = 13;
inline constexpr int woreEpic = 11;
inline constexpr int guidesDone = 2703;  // flags by guide
inline constexpr int stageGuide = 82;    // besides, all up to this one are done, by stage ...
inline constexpr int levelGuide = 6369;  // ... and by player level
inline constexpr int missionIndex = 5145;
inline constexpr int goldDrawGuided = 5004;
inline constexpr int equipGuided = 5005;
inline constexpr int goldDrawGuideStep = 5100;
inline constexpr int techResets = 2702;
inline constexpr int techRefunded = 6301;
inline constexpr int techRefundAmount = 6303;

constexpr int towerLevel(int towerType) { return 100 + towerType; }
constexpr int techLevel(int tech) { return 200 + tech; }
constexpr int equipSlotLevel(int slot) { return 6510 + slot; }

}  // namespace settings
