#pragma once
#include <string_view>

namespace sounds {

inline constexpr std::string_view startMusic = "denglujiemian1";
inline constexpr std::string_view openingMusic = "opening";  // and all noises of the film
inline constexpr std::string_view cityMusic = "dating";
// By mood: meadows, towns and nights. Each has a layer that comes with danger.
inline constexpr std::string_view battleMusic[] = {"zhandou1", "zhandou2", "zhandou3"};
inline constexpr std::string_view gardenMusic = "garden";
inline constexpr std::string_view bossMusic = "bossfighting";
inline constexpr std::string_view drawMusic = "chouka";
inline constexpr std::string_view scrollMusic = "juanzhou";

}  // namespace sounds
