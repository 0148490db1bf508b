#include "game/battle/towers/TowerCtrl.h"

COMPONENT(TowerCtrl);

void TowerCtrl::init(bool isInTeam1, int towerId, int towerIndex, int) {
    inTeam1 = isInTeam1;
    m_TowerId = towerId;
    m_TowerIndex = towerIndex;
}
void TowerCtrl::TowerAddSkill(int) {}
void TowerCtrl::TowerAddSkillMuti(const std::vector<int>&) {}
void TowerCtrl::SetSiblingIndex(int) {}
void TowerCtrl::OverTower(std::function<void()>) {}
void TowerCtrl::GemOver(std::function<void()>) {}
void TowerCtrl::GemRecyleLastEffectOver() {}
