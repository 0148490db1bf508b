#pragma once

// What has grown, as reasons why an item came or went.
namespace sources {

inline constexpr int equipMerge = 3;
inline constexpr int equipUpgrade = 29;
inline constexpr int gemMerge = 6;
inline constexpr int gemReroll = 32;
inline constexpr int artifactUpgrade = 18;
inline constexpr int artifactBreakUp = 19;
inline constexpr int techReset = 25;     // what it costs ...
inline constexpr int techReturned = 57;  // ... and the bricks that come back
inline constexpr int techUpgrade = 37;
inline constexpr int towerUpgrade = 41;
inline constexpr int dragonSkill = 26;
inline constexpr int dragonUpgrade = 27;

}  // namespace sources
