#pragma once
#include <string_view>

namespace sounds {

inline constexpr std::string_view chestOpens = "kaibaoxiang";
inline constexpr std::string_view treasureDraw = "draw";
inline constexpr std::string_view rewardShows = "showreward";
inline constexpr std::string_view parcelBursts = "baokai";
inline constexpr std::string_view reveal = "reveal";      // the quality follows, 1 to 5
inline constexpr std::string_view fireball = "fireball";  // each thing that flies out of it
inline constexpr std::string_view combo = "combo";        // a number follows
inline constexpr std::string_view coin = "coin";
inline constexpr std::string_view sweep = "wind";  // a broom

}  // namespace sounds
