#pragma once
#include "engine/object/Event.h"

namespace events {

inline constexpr Event<int> skillChosen{"SkillAdded"};            // skill id
inline constexpr Event<int> towerSkillChosen{"TowerSkillAdded"};  // tower skill id
inline constexpr Event<> skillPanelClosed{"ShowSkillCheck"};      // the next choice may come
inline constexpr Event<> guideTowerSkillChosen{"NextSkillGuide"};
inline constexpr Event<> guideSkillChosen{"QuitNewGuide"};

}  // namespace events
