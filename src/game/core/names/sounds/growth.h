/*
 * Names of the sounds for growth and for gear put on or taken off, as views of literals that last
 * as long as the program. sounds.h defines the same names, so a source includes one or the other.
 */
#pragma once
#include <string_view>

namespace sounds {

inline constexpr std::string_view levelUp = "shengji";
inline constexpr std::string_view upgraded = "shengjichenggong";
inline constexpr std::string_view merged = "ronghe";
inline constexpr std::string_view takenOff = "xiexia";
inline constexpr std::string_view bow = "gong";  // each is heard as the thing is put on
inline constexpr std::string_view blade = "daojian";
inline constexpr std::string_view crossbow = "shounu";
inline constexpr std::string_view staff = "fazhang";
inline constexpr std::string_view hat = "toukui";
inline constexpr std::string_view coat = "kuijia";
inline constexpr std::string_view boots = "xiezi";
inline constexpr std::string_view ring = "jiezhi";

}  // namespace sounds
