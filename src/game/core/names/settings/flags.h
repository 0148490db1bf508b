#pragma once

namespace settings {

// ---- flags ----
inline constexpr int dayFlags = 85;
namespace dayFlag {
inline constexpr int treasureKeyAdvert = 2;
inline constexpr int towerModeEntered = 3;
inline constexpr int eventPageJump = 4;
inline constexpr int noAdvertOffer = 5;  // do not show it again today
inline constexpr int arenaReward = 6;
inline constexpr int checkedIn = 7;  // on the game's page in an outside shop
}  // namespace dayFlag

inline constexpr int lastingFlags = 91;
namespace lastingFlag {
constexpr int superGift(int pack) { return 1 + pack; }  // 0 to 2
inline constexpr int achievementSent = 4;
inline constexpr int helpGift = 6;
inline constexpr int reviewed = 5;
inline constexpr int shared = 11;
constexpr int wheelChest(int chest) { return 7 + chest; }    // 0 to 3
constexpr int stageRuleSeen(int rule) { return 12 + rule; }  // 1 to 6
inline constexpr int gearMissionLeft = 19;                   // until there is something to fuse
inline constexpr int gemMissionLeft = 20;
}  // namespace lastingFlag

// ---- what was shown once ----
constexpr int skillTipSeen(int skillType) { return 1900 + skillType; }
constexpr int attributeTipSeen(int attribute) { return 1950 + attribute; }
constexpr int towerTipSeen(int towerType) { return 5050 + towerType; }
constexpr int unlockSeen(int feature) { return 2500 + feature; }
// Sequence ids: what came later into the bag has not been looked at.
inline constexpr int lastEquipSeen = 32001;
inline constexpr int lastGemSeen = 32002;
constexpr int redDotDismissed(int redDot) { return 6519 + redDot; }  // today

}  // namespace settings
