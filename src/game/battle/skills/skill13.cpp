#include "game/battle/aim.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/configdb/skillTables.h"

namespace {
constexpr int piercingPencils = 44;  // attribute
constexpr int givesBackFromLevel = 6;
constexpr float pencilInterval = 0.1f;
constexpr int glances = 10;  // ahead, side by side
}  // namespace

// Pencils at whoever stands before the hero, until all are blunt.
class skill13 final : public SkillBase {
public:
    void act() override;

private:
    bool isReady() const override { return hero->m_BulletCount > 0; }
    Routine shoot(int idx);
};
COMPONENT(skill13);

// The last ones all fly, even if there were fewer.
void skill13::act() {
    for (int idx = 0; idx < table->BulletCount; ++idx) start(shoot(idx));
    hero->UseBullet(table->BulletCount);
}

Routine skill13::shoot(int idx) {
    if (idx > 0) co_await waitSeconds(pencilInterval * static_cast<float>(idx));
    const enemyCtrl* const target = hero->NearestEnemyOfFan(layers::targets(hero->InTeam1()), glances);
    const Vec2 from = hero->getCenterPos();
    bulletCtrl* const pencil =
        send(target ? aimAhead(from, *target, speed()) - from : hero->m_Direction, hit());
    if (!pencil) co_return;
    if (table->Level >= givesBackFromLevel) pencil->SetBulletGot();
    if (hero->InitAttr[piercingPencils] >= 1.0f) pencil->SetPierceKills();
}
