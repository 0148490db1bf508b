#include "game/battle/playerCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/battle/zones/CircleDamageZoneCrtl.h"
#include "game/core/PoolMng.h"

// A circle around the hero in which nobody likes to stand.
class skill8 final : public SkillBase {
    void onStarted() override;
    void onDestroyed() override { destroy(effect); }
    bool castsAgain() const override { return false; }

    LifeRef<Object> effect;
};
COMPONENT(skill8);

void skill8::onStarted() {
    auto* const circle = SpawnSkill<CircleDamageZoneCrtl>(
        table->MainPrefab, object().toLocal(hero->getCenterPos()), 0.0f, size(), &object());
    if (!circle) return;
    circle->init(hero->InTeam1(), *table);
    effect = &circle->object();
}
