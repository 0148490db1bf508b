/*
 * Starts the clips with which a boss acts out his skills. Each row of acts is registered as a rule
 * during static initialisation, and EnemySkill::use then reaches beginAct with that row. It asks
 * BossSkills whether he is ready, shows the opening effect and hands the clip over to perform.
 */
#include "game/battle/enemies/BossSkills.h"
#include "game/battle/enemies/skills/EnemySkill.h"
#include "game/configdb/enemyTables.h"
#include "game/core/PoolMng.h"

// Skills that a boss acts: his machine plays a clip, and the marks of that call his BossSkills.
namespace {
struct Act {
    int skill;
    SkillActTime when = SkillActTime::Anytime;
    EnemyAnimatorState clip;
    int times = 1;  // see BossSkills::Act
    float line = 0.0f;
    int effect = 0;      // where he stands as he begins
    bool flies = false;  // nothing touches him until his clip brings him back
};

// The registered rules hold references to these rows, so the table has to live as long as they do.
constexpr Act acts[] = {
    {.skill = 52, .clip = EnemyAnimatorState::Skill1},
    {.skill = 53, .clip = EnemyAnimatorState::Skill2, .times = 3},
    {.skill = 54, .clip = EnemyAnimatorState::Skill4, .effect = 207},
    {.skill = 55, .when = SkillActTime::HalfHp, .clip = EnemyAnimatorState::Skill5},
    {.skill = 56, .clip = EnemyAnimatorState::Skill1},
    {.skill = 57, .clip = EnemyAnimatorState::Skill2, .line = 0.8f},
    {.skill = 58, .clip = EnemyAnimatorState::Skill3, .times = 3},
    {.skill = 59, .clip = EnemyAnimatorState::Skill1, .effect = 222},
    {.skill = 60, .clip = EnemyAnimatorState::Skill2, .times = 3, .line = 1.0f},
    {.skill = 61, .clip = EnemyAnimatorState::Skill3, .flies = true},
    {.skill = 62,
     .when = SkillActTime::HalfHp,
     .clip = EnemyAnimatorState::Skill3,
     .effect = 228,
     .flies = true},
    {.skill = 63, .clip = EnemyAnimatorState::Skill1, .times = 3, .line = 1.0f},
    {.skill = 64, .clip = EnemyAnimatorState::Skill2, .effect = 232},
    {.skill = 65, .clip = EnemyAnimatorState::Skill1},
};

bool beginAct(Cast& cast, const Act& act) {
    BossSkills* const boss = cast.caster->find<BossSkills>();
    // Refused before anything has happened, as a rule must be: SkillAct then starts no cooldown
    // and the skill can be tried again.
    if (!boss || !boss->isReadyFor(act.skill)) return false;
    if (act.effect > 0) PoolMng::Instance().SpawnSkill(act.effect, cast.caster->position());
    if (act.flies) cast.caster->SetSimulated(false);
    // How far it reaches comes from the skill's table row, the rest from the act: skill 60 plays
    // Skill2 with 3 times and a line of 1.0.
    boss->perform({act.clip, act.times, act.line, cast.row->Range});
    return true;
}
}  // namespace
ENEMY_SKILLS(acts, beginAct);
