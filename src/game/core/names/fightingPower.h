#pragma once

// What Wren's companions count in the fighting power of all.

// Kettle has so much health that nothing else would count beside it. So many points of it are worth as much
// as one of Wren's: then he counts as much as she does, as in battles, and each of his levels shows.
inline constexpr int dragonHealthOfOne = 20;
inline constexpr float shareOfTowers = 0.1f;  // there are many
