#pragma once

// Battles, as reasons why an item came or went.
namespace sources {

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

}  // namespace sources
