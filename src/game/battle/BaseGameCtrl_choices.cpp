/*
 * Gives these battle hooks empty bodies, so calling any of them changes nothing in the battle.
 */
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/GameCtrl.h"

void BaseGameCtrl::showSkillPanelCheck() {}
void BaseGameCtrl::CrystalLevelUp(int, bool) {}
void BaseGameCtrl::RefreshAutoState(int, bool) {}
void BaseGameCtrl::DoAddSkill(int) {}
void GameCtrl::LevelUp(int) {}
void GameCtrl::showScroll(int, bool) {}
