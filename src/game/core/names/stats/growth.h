/*
 * Gives each counter of draws, upgrades and gains its number; three functions compute theirs from
 * a quality.
 */
#pragma once

// Draws and growth, see stats.h.
namespace stats {

inline constexpr int normalDraws = 36;
inline constexpr int goldAndLimitedDraws = 37;
inline constexpr int draws = 38;  // of every kind
inline constexpr int gemDraws = 55;
inline constexpr int equipStrengthened = 16;
inline constexpr int equipMerged = 17;
inline constexpr int techUpgrades = 22;
inline constexpr int towerUpgrades = 39;
inline constexpr int gemsMerged = 54;
// Quality 5 counts under 33; 6 and above share 40, as 34 is already advertRewards.
constexpr int equipGained(int upgradeQuality) { return upgradeQuality < 6 ? 28 + upgradeQuality : 40; }
constexpr int artifactsGained(int quality) { return 42 + quality; }
// Quality 6 gives 53, the last number before gemsMerged.
constexpr int gemsGained(int quality) { return 47 + quality; }

}  // namespace stats
