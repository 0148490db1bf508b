#pragma once

// Kettle has so much health that nothing else would count beside it. So many points of it are worth as much
// fighting power as one of Wren's.
inline constexpr int dragonHealthOfOne = 100;
