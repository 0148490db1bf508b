#pragma once

// Items with a role in the rules. All others are known by their row in ItemTable only.
namespace items {

// ---- money and points ----
inline constexpr int diamonds = 1;
inline constexpr int gold = 2;
inline constexpr int stamina = 3;     // energy
inline constexpr int experience = 4;  // the player's
inline constexpr int ink = 6;         // gathered and spent within one battle, never saved
inline constexpr int dailyPoints = 7;
inline constexpr int weeklyPoints = 27;
inline constexpr int sevenDayPoints = 29;
inline constexpr int arenaCoins = 71;

// ---- picked up in battle ----
inline constexpr int smallOrb = 8;  // battle experience
inline constexpr int middleOrb = 9;
inline constexpr int largeOrb = 10;
inline constexpr int inkpot = 11;
inline constexpr int skillScroll = 12;
inline constexpr int magnet = 13;
inline constexpr int tea = 14;         // heals; also fills a choice that has nothing else to offer
inline constexpr int secondWind = 16;  // a passing bonus
inline constexpr int bomb = 31;
inline constexpr int towerOverdrive = 44;
inline constexpr int towerScroll = 77;
inline constexpr int mechanismScroll = 78;
inline constexpr int nothing = 30;  // a drop that drops nothing

// ---- tickets and keys ----
inline constexpr int revive = 24;
inline constexpr int normalDrawTicket = 25;
inline constexpr int goldDrawTicket = 26;
inline constexpr int limitedDrawTicket = 42;
inline constexpr int gemDrawTicket = 58;  // ten a draw
inline constexpr int adFree = 32;         // as long as it is owned
inline constexpr int adTicket = 33;       // instead of one advert
inline constexpr int treasureKey = 57;
inline constexpr int arenaCoupon = 72;

// ---- material ----
inline constexpr int weaponPattern = 18;  // each raises its equipment slot
inline constexpr int glovePattern = 19;
inline constexpr int ringPattern = 20;
inline constexpr int hatPattern = 21;
inline constexpr int coatPattern = 22;
inline constexpr int bootPattern = 23;
inline constexpr int artifactPolish = 34;
inline constexpr int techStone = 40;
inline constexpr int staminaBooster = 43;  // raises the most that stamina can grow to
inline constexpr int gemReroll = 56;
inline constexpr int dragonSweet = 45;  // for its skills
inline constexpr int petFood = 68;
constexpr int petToken(int pet) { return 62 + pet; }
constexpr int skinToken(int skin) { return 72 + skin; }

// ---- boxes ----
inline constexpr int patternBox = 28;
inline constexpr int weaponBox = 37;
inline constexpr int specialEquipBox = 38;
inline constexpr int artifactBox4 = 39;  // by the artifact's level
inline constexpr int artifactBox5 = 41;
inline constexpr int artifactReward = 61;  // of the artifact challenge
inline constexpr int chosenArtifactBox = 47;
inline constexpr int chosenEquipBox = 48;

}  // namespace items
