#pragma once

// What artifacts and gems grow with.
namespace items {

inline constexpr int artifactPolish = 34;
inline constexpr int gemReroll = 56;

}  // namespace items
