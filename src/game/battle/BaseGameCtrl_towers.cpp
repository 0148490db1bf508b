#include "game/battle/BaseGameCtrl.h"
#include "game/battle/towers/TowerCtrl.h"

void BaseGameCtrl::ChangeTowersSiblingIdx() {}
void BaseGameCtrl::InitGameAttr(bool) {}
void BaseGameCtrl::AddTowerSkill(int, bool) {}
void BaseGameCtrl::BuildTower(bool, int, int, int, bool) {}
TowerCtrl* BaseGameCtrl::GetTower(int) const { return nullptr; }
int BaseGameCtrl::GetUpgradeTowerTimes(int) const { return 0; }
void BaseGameCtrl::SetTowerDragonSkill5Data(float, float, float) {}
void BaseGameCtrl::OverTower(Vec2) {}
void BaseGameCtrl::GemOverTower(int) {}
