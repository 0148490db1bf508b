/*
 * Gives the hero a skill by adding a component to his own object. The functions after addSkill do
 * nothing or return a fixed answer.
 */
#include "engine/base/Log.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/skills/SkillBase.h"

void playerCtrl::addSkill(int skillId, bool) {
    const SkillTable* const row = ExcelDB::Instance().SkillTable(skillId);
    // An unknown id leaves skillList as it was.
    if (!row) return Log::errorOnce("there is no skill " + std::to_string(skillId));
    skillList.push_back(skillId);
    // The component is found by name: a row of type 18 adds "skill18".
    Component* const made = object().add(Name("skill" + std::to_string(row->Type)));
    // The cast gives null if nothing was made or it is no SkillBase; the id stays in skillList all
    // the same.
    if (SkillBase* const skill = dynamic_cast<SkillBase*>(made)) skill->init(skillId);
}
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
