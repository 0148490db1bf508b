#include "game/battle/skills/SkillBase.h"

void SkillBase::init(int skillId) { table = ExcelDB::Instance().SkillTable(skillId); }
