#pragma once

// Why an item came or went: the first field of each line of the change log, which the server keeps.
namespace sources {

inline constexpr int spent = 0;  // in a panel without a source of its own

// ---- draws and boxes ----
inline constexpr int limitedDraw = 1;
inline constexpr int goldDraw = 2;
inline constexpr int gemDraw = 5;
inline constexpr int normalDraw = 8;
inline constexpr int treasure = 7;  // its board and its keys
inline constexpr int chest = 9;     // also boxes of one's choice and the end of a battle
inline constexpr int advertWheel = 52;

// ---- shops and offers ----
inline constexpr int offer = 10;  // what a bought offer holds
inline constexpr int piggyBank = 12;
inline constexpr int shop = 13;
inline constexpr int staminaForDiamonds = 16;
inline constexpr int advert = 17;  // its reward, or the ticket that skips it
inline constexpr int rechargeReward = 42;
inline constexpr int firstRecharge = 44;
inline constexpr int giftCode = 48;
inline constexpr int dailyGift = 50;
inline constexpr int rechargeWeek = 60;
inline constexpr int relayGift = 69;

// ---- time, tasks, presents ----
inline constexpr int regrowth = 11;  // of stamina; also daily profits
inline constexpr int achievement = 14;
inline constexpr int task = 28;
inline constexpr int allTasks = 51;
inline constexpr int mail = 43;
inline constexpr int sevenDayTask = 49;
inline constexpr int referral = 53;
inline constexpr int welcome = 54;
inline constexpr int signIn = 55;
inline constexpr int onlineGift = 56;
inline constexpr int pasture = 59;
inline constexpr int levelPass = 38;
inline constexpr int artifactRunPass = 45;
inline constexpr int chapterPass = 61;
inline constexpr int petRunPass = 64;

// ---- battles ----
inline constexpr int difficulty = 20;  // entering a stage's difficulty, and its reward
inline constexpr int stage = 21;       // entering a main stage, sweeping it
inline constexpr int resourceRun = 22;
inline constexpr int towerMode = 23;  // also the first battle of all
inline constexpr int towerModeVictory = 0;
inline constexpr int badDay = 31;  // the interest challenge
inline constexpr int revive = 24;
inline constexpr int arenaCoupon = 67;
inline constexpr int towerSkillRefresh = 33;  // choices in battle, paid with diamonds
inline constexpr int towerSkillClaim = 34;
inline constexpr int skillRefresh = 35;
inline constexpr int skillClaim = 36;

// ---- growth ----
inline constexpr int equipMerge = 3;
inline constexpr int equipUpgrade = 29;
inline constexpr int gemMerge = 6;
inline constexpr int gemReroll = 32;
inline constexpr int artifactUpgrade = 18;
inline constexpr int artifactBreakUp = 19;
inline constexpr int techReset = 25;
inline constexpr int techUpgrade = 37;
inline constexpr int towerUpgrade = 41;
inline constexpr int dragonSkill = 26;
inline constexpr int dragonUpgrade = 27;

inline constexpr int debugPanel = 58;

}  // namespace sources
