/*
 * Setting numbers for the arena: coupons, a skill, passives and towers.
 */
#pragma once

namespace settings {

inline constexpr int arenaCoupons = 6396;  // bought today
inline constexpr int arenaSkill = 6501;
// Index 2 would already be arenaTower(0), 6504.
constexpr int arenaPassive(int index) { return 6502 + index; }  // 0 and 1
constexpr int arenaTower(int index) { return 6504 + index; }

}  // namespace settings
