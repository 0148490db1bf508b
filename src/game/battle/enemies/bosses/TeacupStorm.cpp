/*
 * Sets whirlwinds loose in front of the boss. Skill55Step takes their number from the skill's row
 * and gives each a random place on the side he faces and a speed taken from the hero's. Without a
 * row or a foe, or when he can't act, it makes none.
 */
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/BossSkills.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/zones/EnemyTorodaCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/hero.h"

// Once half of it is spilt, there is twice as much fuss.
class TeacupStorm final : public BossSkills {
public:
    OPERATIONS(Skill55Step)

private:
    static constexpr int tempest = 55;     // skill
    static constexpr int whirlwind = 209;  // effect

    // Added to the hero's walking speed, so that walking straight on isn't enough to escape: a
    // hero with 3.0 gets storms with 3.3.
    static constexpr float fasterThanHero = 0.3f;

    void Skill55Step();
};
COMPONENT(TeacupStorm);

// To the side that he looks to.
void TeacupStorm::Skill55Step() {
    const EnemySkillTable* const row = ExcelDB::Instance().EnemySkillTable(tempest);
    const playerCtrl* const hero = canAct() ? enemy->foe() : nullptr;
    if (!row || !hero) return;
    const float ahead = enemy->IsFacingLeft() ? 180.0f : 0.0f;
    for (int i = 0; i < row->BulletCount; ++i) {
        // Drawn anew for each storm, so that they spread. Facing left, the angle lies between 135
        // and 225 degrees, and no storm starts nearer to him than 5.
        const Vec2 way = direction(ahead + BaseGameCtrl::chance().between(-45.0f, 45.0f));
        const Vec2 place = enemy->getCenterPos() + way * BaseGameCtrl::chance().between(5.0f, 9.0f);
        if (auto* const storm = SpawnSkill<EnemyTorodaCtrl>(whirlwind, place))
            storm->init(enemy->inTeam1, strikeOf(tempest),
                        hero->Attr(attributes::walkingSpeed) + fasterThanHero);
    }
}
