#pragma once

// Stages beside the road that pay one kind of thing: rows of StageTable, open every day.
namespace errands {

inline constexpr int gold = 10001;
inline constexpr int patterns = 10002;
inline constexpr int artifacts = 10003;
inline constexpr int petFood = 10004;

}  // namespace errands
