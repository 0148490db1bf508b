#pragma once

namespace tips {

constexpr int skinName(int skin) { return 3045 + skin; }  // 1 to 4
inline constexpr int activateSkin = 1605;
inline constexpr int haveSewn = 3053;
inline constexpr int skinJoined = 1606;
inline constexpr int skinWorn = 1608;
inline constexpr int replacesCard = 3055;    // {0} a skill
inline constexpr int replacesWeapon = 3600;  // {0} a weapon, {1} its skill
inline constexpr int skinTakenOff = 1609;

}  // namespace tips
