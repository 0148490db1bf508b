#pragma once

// Tier 0 of a pass is free; `row` is a row of its table.
namespace settings {

inline constexpr int levelPassTier1 = 18;  // owned
inline constexpr int levelPassTier2 = 19;
constexpr int levelPassReward(int tier, int row) { return 840 + tier * 20 + row; }

inline constexpr int artifactRunPassTier1 = 6307;  // runs of challenge 10003
inline constexpr int artifactRunPassTier2 = 6308;
constexpr int artifactRunPassReward(int tier, int row) { return 6308 + tier * 20 + row; }

inline constexpr int chapterPassTier1 = 5521;
inline constexpr int chapterPassTier2 = 5522;
constexpr int chapterPassReward(int tier, int row) { return 5509 + tier * 20 + row; }

inline constexpr int petRunPassTier1 = 5523;  // runs of challenge 10004
inline constexpr int petRunPassTier2 = 5524;
constexpr int petRunPassReward(int tier, int row) { return 5556 + tier * 20 + row; }

}  // namespace settings
