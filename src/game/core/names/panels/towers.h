#pragma once
#include "game/core/panels/Panel.h"

namespace panels {

inline constexpr Panel<int, int> tower{"Panel_TowerDescrip"};  // its type and the player, 0 for ourselves
inline constexpr Panel<> towerAttributes{"Panel_TowerAttrDetail"};
inline constexpr Panel<int> tech{"Panel_TechUpgrade"};  // a row of TowerTechTable
inline constexpr Panel<> techReset{"Panel_ResetTech"};
inline constexpr Panel<int> dragonSkill{"Panel_DragonSkillUpgrade"};  // a row of DragonSkillInfoTable

}  // namespace panels
