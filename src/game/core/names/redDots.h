#pragma once

// The small marks on buttons: rows of RedDotTable. They share their numbers with the features, so that a
// closed feature shows none. Their rules are told with RED_DOT.
namespace redDots {

// ---- growth ----
inline constexpr int dragon = 9;
inline constexpr int dragonSkill = 10;
inline constexpr int towerCell = 11;  // its level or its artifacts
inline constexpr int towerLevel = 50;
inline constexpr int towerTech = 12;
inline constexpr int equip = 36;  // better equipment, or better gems while they are shown
inline constexpr int equipMerge = 37;
inline constexpr int gems = 48;
inline constexpr int slotLevel = 98;  // of what she wears
inline constexpr int clothes = 96;
inline constexpr int pets = 97;
inline constexpr int gemMerge = 49;
inline constexpr int artifacts = 42;
constexpr int artifactPart(int part) { return 50 + part; }  // 1 to 4, for each tower
inline constexpr int artifactBoxes = 46;
inline constexpr int pasture = 79;
inline constexpr int pastureFull = 80;
inline constexpr int petWaits = 91;
inline constexpr int petTalent = 95;

// ---- stages and challenges ----
inline constexpr int newStage = 25;
inline constexpr int stageChest = 33;
inline constexpr int difficulties = 16;
inline constexpr int resourceRuns = 17;
inline constexpr int interestChallenge = 18;
inline constexpr int towerMode = 55;
inline constexpr int towerModeSweep = 56;
inline constexpr int arenaReward = 90;

// ---- tasks, presents, others ----
inline constexpr int sevenDays = 27;
inline constexpr int achievement = 28;
inline constexpr int signIn = 29;
inline constexpr int dailyTask = 31;
inline constexpr int weeklyTask = 32;
inline constexpr int loginReport = 35;
inline constexpr int onlineGift = 100;
inline constexpr int mail = 41;
inline constexpr int friendRequest = 77;
inline constexpr int friendStamina = 78;

// ---- draws, shops, offers ----
inline constexpr int goldDrawTicket = 71;
inline constexpr int normalDrawTicket = 72;
inline constexpr int treasureDraw = 59;
inline constexpr int treasureRefresh = 60;
inline constexpr int treasureAdvert = 61;
constexpr int treasureCrown(int crown) { return 61 + crown; }  // 1 to 3
inline constexpr int advertWheel = 69;
inline constexpr int storeAdvert = 38;
inline constexpr int passes = 30;  // the key is one of them
inline constexpr int piggyBank = 40;
inline constexpr int dailyGifts = 45;
inline constexpr int dailyDiscount = 82;
inline constexpr int weeklyDiscount = 83;
constexpr int firstRecharge(int type) { return 92 + type; }  // 0 to 2
constexpr int rechargeWeek(int type) { return 86 + type; }   // 0 and 1
inline constexpr int rechargeRewards = 68;
inline constexpr int relayGifts = 84;
inline constexpr int publisherEvents = 66;

// ---- without a row: below no other ----
inline constexpr int community = 102;
inline constexpr int arenaTeam = 103;

}  // namespace redDots
