#pragma once
#include <string_view>

namespace sounds {

inline constexpr int button = 1;  // by number, for PlaySound(int)
inline constexpr std::string_view buttonPressed = "anniu";
inline constexpr std::string_view panelOpens = "tanchuang";
inline constexpr std::string_view panelCloses = "fanhui";

}  // namespace sounds
