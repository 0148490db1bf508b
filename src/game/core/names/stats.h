#pragma once

// What StatMng counts, each for today, this week, this month and ever.
namespace stats {

inline constexpr int logins = 1;
inline constexpr int daysPlayed = 2;
inline constexpr int secondsPlayed = 15;

// ---- money and items; amounts ----
inline constexpr int staminaSpent = 7;
inline constexpr int staminaForAdverts = 8;   // times
inline constexpr int staminaForDiamonds = 9;  // times
inline constexpr int staminaRefills = 10;     // both
inline constexpr int goldSpent = 11;
inline constexpr int goldGained = 12;
inline constexpr int diamondsSpent = 13;
inline constexpr int diamondsGained = 14;
inline constexpr int inkGathered = 23;

// ---- shops and adverts ----
inline constexpr int offersBought = 3;
inline constexpr int offerCents = 24;      // what they cost
inline constexpr int offerListCents = 57;  // the same by list price
inline constexpr int varietyPurchases = 18;
inline constexpr int advertsWatched = 4;
inline constexpr int advertRewards = 34;
inline constexpr int advertRevenue = 56;  // ten-thousandths of the currency

// ---- draws ----
inline constexpr int normalDraws = 36;
inline constexpr int goldAndLimitedDraws = 37;
inline constexpr int draws = 38;  // of every kind
inline constexpr int gemDraws = 55;

// ---- growth ----
inline constexpr int equipStrengthened = 16;
inline constexpr int equipMerged = 17;
inline constexpr int techUpgrades = 22;
inline constexpr int towerUpgrades = 39;
inline constexpr int gemsMerged = 54;
constexpr int equipGained(int upgradeQuality) { return upgradeQuality < 6 ? 28 + upgradeQuality : 40; }
constexpr int artifactsGained(int quality) { return 42 + quality; }
constexpr int gemsGained(int quality) { return 47 + quality; }

// ---- battles ----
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

inline constexpr int signIns = 41;

}  // namespace stats
