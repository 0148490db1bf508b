#include "game/battle/hero/playerCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/battle/zones/CircleDamageZoneCrtl.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"

// A circle around the hero in which nobody likes to stand. It lies on the ground, below all figures: as a
// part of the hero it would be drawn over them.
class skill8 final : public SkillBase {
    void onEnabled() override { AddPrefab(); }
    void onStarted() override { AddPrefab(); }
    void onDisabled() override {
        destroy(effect);
        effect = nullptr;  // she may rise within the same frame
    }
    bool castsAgain() const override { return false; }
    void AddPrefab();

    LifeRef<Object> effect;
};
COMPONENT(skill8);

void skill8::AddPrefab() {
    if (!table || effect) return;
    auto* const circle =
        SpawnSkill<CircleDamageZoneCrtl>(table->MainPrefab, hero->getCenterPos(), 0.0f, size());
    if (!circle) return;
    circle->init(hero->InTeam1(), *table);
    circle->walkWith(*hero);
    effect = &circle->object();
}
