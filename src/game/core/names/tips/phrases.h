#pragma once

namespace tips {

inline constexpr int valueOf = 12;     // {0} what, {1} how much of it: "Chance: 5%"
inline constexpr int together = 1700;  // {0} and {1} in a row: "Kettle, Level 8"

}  // namespace tips
