#pragma once

// What Wren's companions count in the fighting power of all.

// Kettle has so much health that nothing else would count beside it. So many points of it are worth as much
// as one of Wren's.
inline constexpr int dragonHealthOfOne = 100;
inline constexpr float shareOfTowers = 0.1f;  // there are many
