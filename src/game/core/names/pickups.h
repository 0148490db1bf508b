#pragma once

// Items that lie on the ground of a battle.
namespace items {

inline constexpr int skillScroll = 12;
inline constexpr int magnet = 13;
inline constexpr int tea = 14;         // heals; also fills a choice that has nothing else to offer
inline constexpr int secondWind = 16;  // a passing bonus
inline constexpr int bomb = 31;
inline constexpr int towerOverdrive = 44;
inline constexpr int towerScroll = 77;
inline constexpr int mechanismScroll = 78;
inline constexpr int nothing = 30;  // a drop that drops nothing

}  // namespace items
