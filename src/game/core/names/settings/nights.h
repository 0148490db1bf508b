#pragma once

namespace settings {

inline constexpr int towerModeStage = 84;
inline constexpr int towerModeSweeps = 97;  // today

}  // namespace settings
