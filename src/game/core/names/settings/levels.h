#pragma once

// Nearly as many rules ask for these, so nothing else comes here.
namespace settings {

inline constexpr int playerLevel = 17;
inline constexpr int dragonLevel = 16;

}  // namespace settings
