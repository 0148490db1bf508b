#pragma once

namespace settings {

inline constexpr int roleMade = 54;          // time
inline constexpr int firstEntry = 95;        // time
inline constexpr int firstBattleDue = 6399;  // 1 from the first entry until a battle has been won

}  // namespace settings
