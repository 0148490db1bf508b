/*
 * Chooses and starts the skills in m_skills. SkillActCheck first runs down m_SkillInterval, then
 * takes what CheckNextSkill finds within reach and hands it to SkillAct. SkillActSpecial is the
 * other way in, for a given SkillActTime, and touches neither the interval nor the turn.
 */
#include "engine/animation/Animator.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/Moments.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/enemies/skills/EnemySkill.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"
void enemyCtrl::SkillActCheck(float seconds) {
    if (m_skills.empty()) return;
    if (m_SkillInterval > 0.0f) {
        m_SkillInterval -= seconds;
        return;
    }
    const int next = m_State < EnemyAnimatorState::Death ? CheckNextSkill() : -1;
    if (next < 0) return;
    // The turn moves on even if SkillAct fails, so a skill that cannot be used now does not block
    // those after it.
    m_SkillIndex = next;
    SkillAct(m_skills[next]);
}

int enemyCtrl::CheckNextSkill() const {
    // With neither a dragon nor an active hero this stays larger than a usual Range, and no skill
    // is chosen.
    float nearest = std::numeric_limits<float>::max();
    if (const DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl)
        nearest = distance(position(), dragon->position());
    if (hero && hero->object().isActive())
        nearest = std::min(nearest, distance(position(), hero->position()));
    const int count = static_cast<int>(m_skills.size());
    for (int step = 1; step <= count; ++step) {  // the last one again when no other will do
        // With three skills and m_SkillIndex 1 it tries 2, 0 and then 1.
        const int next = (m_SkillIndex + step) % count;
        const EnemySkillTable* const skill = ExcelDB::Instance().EnemySkillTable(m_skills[next]);
        if (skill && nearest <= skill->Range) return next;
    }
    return -1;
}

bool enemyCtrl::SkillAct(int skill) {
    if (!EnemySkill::use(*this, skill, SkillActTime::Anytime)) return false;
    ++skillsUsed;
    if (isBoss()) Moments::current().bossActs(position());
    // The row is there, because EnemySkill::use answers false without one.
    useNoSkill(ExcelDB::Instance().EnemySkillTable(skill)->Cd);
    if (animator) animator->setInt("Skill", skill);
    return true;
}

bool enemyCtrl::SkillActSpecial(SkillActTime time) {
    bool hasActed = false;
    if (PoolMng::battle.is(Fight::Night)) return hasActed;
    // No short circuit here: each skill gets its chance, even after another has acted.
    for (const int skill : m_skills) hasActed |= EnemySkill::use(*this, skill, time);
    return hasActed;
}

void enemyCtrl::SetTrigger(Name movement) {
    if (!animator) return;
    if (m_State == EnemyAnimatorState::Hurt)
        m_State = EnemyAnimatorState::Run;  // nobody ends this flinch now
    animator->trigger(movement);
}
