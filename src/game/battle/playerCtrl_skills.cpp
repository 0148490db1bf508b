#include "game/battle/playerCtrl.h"

void playerCtrl::addSkill(int, bool) {}
void playerCtrl::AddPassiveSkill(int) {}
void playerCtrl::RemoveSkill(int) {}
bool playerCtrl::isSkillExist(int) const { return false; }
bool playerCtrl::isSkillTypeExist(int) const { return false; }
int playerCtrl::SkillIdOfType(int) const { return 0; }
std::vector<int> playerCtrl::getRandomSkills(int) { return {}; }
std::vector<int> playerCtrl::getScrollSkills(int) { return {}; }
bool playerCtrl::IsRemainCountEnough(const std::vector<int>&) const { return true; }
void playerCtrl::UseBullet(int) {}
enemyCtrl* playerCtrl::NearestEnemyOfFan(Name, int) { return nullptr; }
