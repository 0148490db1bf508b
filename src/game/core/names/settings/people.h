#pragma once

namespace settings {

inline constexpr int friendStamina = 5158;  // gifts taken today
inline constexpr int likesGiven = 6391;     // today

}  // namespace settings
