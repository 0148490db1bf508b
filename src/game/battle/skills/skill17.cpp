#include "game/battle/skills/skill17.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/core/names/attributes.h"

COMPONENT(skill17);

// Whoever has been promised enough hits is passed over.
void skill17::act() {
    m_damge = table->Damage * Attr(attributes::attack) * (1.0f + Attr(attributes::arenaAttack)) *
              (1.0f + Attr(attributes::attackForNow));
    const std::vector<enemyCtrl*>& ring = nearestEnemy();
    const std::size_t found = ring.size();
    std::size_t next = 0;
    for (int idx = 0; idx < table->BulletCount; ++idx) {
        if (found == 0) {
            shoot(idx, anywhere());
            continue;
        }
        while (next < found && ring[next]->SetEstimateHp(m_damge)) ++next;
        const std::size_t target =
            next < found ? next++
                         : static_cast<std::size_t>(BaseGameCtrl::chance.below(static_cast<int>(found)));
        shoot(idx, aimAt(*ring[target]));
    }
}

void skill17::load(bulletCtrl& shot, Vec2 way) {
    const float damage = m_damge * (1.0f + Attr(attributes::attackForNow));
    shot.init(hero->InTeam1(), way, damage, shotSpeed(), table->Penetrate, table->Type, table->HitPrefab);
    shot.SetIceExplode(table->Id, table->Duration);
    sendOn(shot);
}
