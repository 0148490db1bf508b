#pragma once
#include <vector>

#include "game/core/panels/Panel.h"

namespace panels {

inline constexpr Panel<> pause{"Panel_Pause"};
inline constexpr Panel<> skillChoice{"Panel_SkillUpgrade"};
inline constexpr Panel<> towerSkillChoice{"Panel_TowerSkillUpgrade"};
// How often two cards of four may be kept.
inline constexpr Panel<int, bool> challengeSkillChoice{"Panel_ChallengeSkillUpgrade"};
inline constexpr Panel<int, bool> challengeTowerSkillChoice{"Panel_ChallengeTowerSkillUpgrade"};
// The skills, and whether they are the towers'.
inline constexpr Panel<std::vector<int>, bool> skillScroll{"Panel_Scroll"}, towerScroll{"Panel_ScrollTower"};
inline constexpr Panel<> skillAdvice{"Panel_SkillAdvise"};

}  // namespace panels
