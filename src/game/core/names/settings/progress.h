#pragma once

namespace settings {

inline constexpr int highestStage = 5;        // number of the last main stage won
inline constexpr int highestStageOrder = 81;  // its place on the road, errands included: opens features
inline constexpr int newStageOrder = 76;      // the stage that is marked as new

}  // namespace settings
