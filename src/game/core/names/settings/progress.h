#pragma once

namespace settings {

inline constexpr int highestStage = 5;         // number of the last main stage won
inline constexpr int highestStageOrder = 81;   // its place on the road, errands included: opens features
inline constexpr int newStageOrder = 76;       // the stage that is marked as new
inline constexpr int skillsBuiltLast = 32003;  // in the last battle on the road: a bit for each type

}  // namespace settings
