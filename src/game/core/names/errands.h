#pragma once

// Stages that are not on the road, though they are rows of StageTable like the others.
namespace errands {

// Open every day; each pays one kind of thing.
inline constexpr int gold = 10001;
inline constexpr int patterns = 10002;
inline constexpr int artifacts = 10003;
inline constexpr int petFood = 10004;
constexpr bool isErrand(int stage) { return stage >= gold; }

}  // namespace errands
