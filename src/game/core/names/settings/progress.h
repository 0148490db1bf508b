#pragma once

// How far the player has come: what nearly every rule asks for, and nothing else. What else is kept of stages
// stands in stages.h, the rest by its theme.
namespace settings {

inline constexpr int highestStage = 5;        // number of the last main stage won
inline constexpr int highestStageOrder = 81;  // its place on the road, errands included: opens features

}  // namespace settings
