#pragma once

namespace tips {

// The feature's own number is the offset: 14 gives 2014, which tasks.h also names as dailyErrands.
constexpr int featureName(int feature) { return 2000 + feature; }  // of UnlockFuncIdx
inline constexpr int featureOpens = 81;
inline constexpr int newTower = 82;
inline constexpr int newSkill = 129;
inline constexpr int tapHint = 77;

}  // namespace tips
