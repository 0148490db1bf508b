/*
 * Gives names to row numbers, so that code asking whether something is open need not write bare
 * figures. The groups follow subject, not number: gems is 50 and stands between 8 and 79.
 * UnlockFuncIdx holds the same numbers under partly different names, so a changed row must change
 * there too.
 */
#pragma once

// What opens as the player gets on: the rows of UnlockFuncTable.
namespace features {

// ---- the city's pages ----
inline constexpr int buildings = 1;
inline constexpr int difficulties = 2;
inline constexpr int stageMap = 3;
inline constexpr int role = 4;
inline constexpr int store = 5;

// ---- growth ----
inline constexpr int dragon = 6;
inline constexpr int towers = 7;
inline constexpr int towerTech = 8;
inline constexpr int gems = 50;
inline constexpr int pasture = 79;
inline constexpr int artifactBoxes = 46;

// ---- battles ----
inline constexpr int dailyChallenges = 14;
inline constexpr int interestChallenge = 15;
inline constexpr int goldRun = 17;
inline constexpr int patternRun = 18;
inline constexpr int artifactRun = 69;  // also its pass
inline constexpr int petRun = 89;
// The pass has its own row, unlike that of artifactRun, which shares 69.
inline constexpr int petRunPass = 88;
inline constexpr int towerMode = 51;
inline constexpr int arena = 90;

// ---- tasks, presents, others ----
inline constexpr int presents = 99;
inline constexpr int sevenDays = 19;
inline constexpr int achievements = 20;
inline constexpr int signIn = 21;
inline constexpr int dailyTasks = 23;
inline constexpr int mail = 41;
inline constexpr int ranking = 75;
inline constexpr int friends = 76;

// ---- offers ----
inline constexpr int levelPass = 22;
// These rows open a feature and are no ids of goods: levelPass is 22 here, but offers::levelPass
// is 7, a row of IapTable.
inline constexpr int events = 24;
inline constexpr int firstRecharge = 39;
inline constexpr int piggyBank = 40;
inline constexpr int dailyGifts = 45;
inline constexpr int triggerOffers = 73;
inline constexpr int discounts = 81;

}  // namespace features
