/*
 * Keeps the skill rules by number and moment, and runs the matching one on a fresh Cast.
 */
#include "game/battle/enemies/skills/EnemySkill.h"

#include <map>
#include <utility>

namespace {
using Key = std::pair<int, SkillActTime>;
std::map<Key, EnemySkill::Rule>& rules() {
    // Made on first use, because the ENEMY_SKILL macros add rules during static initialisation,
    // whose order across files is not fixed.
    static std::map<Key, EnemySkill::Rule> all;
    return all;
}
}  // namespace

bool EnemySkill::add(int skill, SkillActTime when, Rule rule) {
    return rules().emplace(Key{skill, when}, std::move(rule)).second;
}

bool EnemySkill::use(enemyCtrl& monster, int skill, SkillActTime when) {
    const EnemySkillTable* const row = ExcelDB::Instance().EnemySkillTable(skill);
    const auto found = rules().find({skill, when});
    if (!row || found == rules().end()) return false;
    Cast cast(monster, *row);
    return found->second(cast);
}
