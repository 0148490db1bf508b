#pragma once

// What pets and clothes grow with.
namespace items {

inline constexpr int petFood = 68;
constexpr int petToken(int pet) { return 62 + pet; }
constexpr int skinToken(int skin) { return 72 + skin; }

}  // namespace items
