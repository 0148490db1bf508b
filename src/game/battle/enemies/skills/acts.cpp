#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/BossSkills.h"
#include "game/battle/enemies/skills/EnemySkill.h"
#include "game/battle/playerCtrl.h"
#include "game/core/PoolMng.h"

// Skills that a boss acts: his machine plays a clip, and the marks of that call his BossSkills.
namespace {
struct Act {
    int skill;
    EnemySkillTime when = EnemySkillTime::Anytime;
    EnemyAnimatorState clip;
    int times = 1;       // how often he plays it
    float line = 0.0f;   // half the width of the line that warns of a dash
    int effect = 0;      // where he stands as he begins
    bool flies = false;  // nothing touches him until his clip brings him back
};

constexpr Act acts[] = {
    {.skill = 59, .clip = EnemyAnimatorState::Skill1, .effect = 222},
    {.skill = 60, .clip = EnemyAnimatorState::Skill2, .times = 3, .line = 1.0f},
    {.skill = 61, .clip = EnemyAnimatorState::Skill3, .flies = true},
};

constexpr float lineSeconds = 0.3f;

bool beginAct(Cast& cast, const Act& act) {
    BossSkills* const boss = cast.caster->find<BossSkills>();
    if (!boss) return false;
    if (act.effect > 0) PoolMng::Instance().SpawnSkill(act.effect, cast.caster->position());
    if (act.line > 0.0f && cast.hero)
        PoolMng::GetGameCtrl()->LineAlert(lineSeconds, cast.caster->getCenterPos(), *cast.hero, act.line,
                                          cast.row->Range, {});
    if (act.flies) cast.caster->SetSimulated(false);
    boss->perform(act.clip, act.times);
    return true;
}
}  // namespace
ENEMY_SKILLS(acts, beginAct);
