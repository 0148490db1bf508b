#pragma once

// Stages beside the road, rows of StageTable like the others.
namespace errands {

// Those of the road have numbers up to this one. Next come some that lend a weapon or a skill.
inline constexpr int lastMainStage = 900;

// Open every day; each pays one kind of thing.
inline constexpr int gold = 10001;
inline constexpr int patterns = 10002;
inline constexpr int artifacts = 10003;
inline constexpr int petFood = 10004;

}  // namespace errands
