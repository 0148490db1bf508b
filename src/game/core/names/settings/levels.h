#pragma once

namespace settings {

inline constexpr int playerLevel = 17;
inline constexpr int dragonLevel = 16;

}  // namespace settings
