/*
 * Setting numbers for skins: the worn one, stars and skills.
 */
#pragma once

namespace settings {

inline constexpr int wornSkin = 5676;
// Skin 22 would give 5676, which is wornSkin.
constexpr int skinStar(int skin) { return 5654 + skin; }  // 0: not ours
constexpr int skinSkill(int slot) { return 5677 + slot; }

}  // namespace settings
