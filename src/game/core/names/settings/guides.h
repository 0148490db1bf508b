#pragma once

namespace settings {

inline constexpr int guidesDone = 2703;  // flags by guide
inline constexpr int stageGuide = 82;    // besides, all up to this one are done, by stage ...
inline constexpr int levelGuide = 6369;  // ... and by player level
inline constexpr int missionIndex = 5145;
inline constexpr int goldDrawGuided = 5004;
inline constexpr int equipGuided = 5005;
inline constexpr int goldDrawGuideStep = 5100;

}  // namespace settings
