#pragma once

// What others see of the player.
namespace settings {

inline constexpr int fightPower = 5159;
inline constexpr int shownHeroAttack = 6392;
inline constexpr int shownHeroHealth = 6393;
inline constexpr int shownDragonAttack = 6394;
inline constexpr int shownDragonHealth = 6395;

}  // namespace settings
