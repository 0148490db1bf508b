#pragma once
#include "game/ui/battle/skillLooks.h"

// What a card does for whoever takes it now: "240" and "300". Cards that hurt monsters all count what is
// dealt a second, and those that protect all count what Wren can take, so that they can be compared.
namespace cardGains {
struct Gain {
    skillLooks::Change change{};
    float had = -1.0f;  // of what there will be, from 0 to 1; below 0 where nothing grows
};
Gain ofSkill(int skill);
Gain ofTowerCard(const TowerSkillTable& card);
}  // namespace cardGains
