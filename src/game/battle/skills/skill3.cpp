/*
 * Spawns a ring of bottles at the hero's centre, each with its own angle at even distances.
 */
#include <numbers>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/shots/BottleCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"

// Bottles of ink all around the hero.
class skill3 final : public SkillBase {
public:
    void act() override;
};
COMPONENT(skill3);

void skill3::act() {
    constexpr float round = 2.0f * std::numbers::pi_v<float>;
    // A random start turns the whole ring, so its gaps lie elsewhere with each cast.
    const float first = BaseGameCtrl::chance().between(0.0f, round);
    // In radians: 4 bottles stand a quarter turn apart.
    const float step = round / static_cast<float>(table->BulletCount);
    for (int i = 0; i < table->BulletCount; ++i) {
        BottleCtrl* const bottle = SpawnSkill<BottleCtrl>(table->MainPrefab, hero->getCenterPos());
        if (!bottle) return;
        bottle->init(hero->InTeam1(), table->Id, first + step * static_cast<float>(i));
    }
}
