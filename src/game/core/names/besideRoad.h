#pragma once

namespace errands {

// Those of the road have numbers up to this one. Next come favours that somebody beside it asks for.
inline constexpr int lastMainStage = 900;
constexpr bool isBesideRoad(int stage) { return stage > lastMainStage; }

}  // namespace errands
