/*
 * Spreads a volley over the nearest enemies by booking the expected damage on each target before
 * the shot leaves. act() fixes the volley's damage and the aims; load() later makes a cold strike
 * of it and sets the action that leaves a zone where the shot ends.
 */
#include "game/battle/skills/skill17.h"

#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/zones/StatusDamageZoneCrtl.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/rates.h"

COMPONENT(skill17);

namespace {
constexpr int freezesFromLevel = 6;
constexpr float slowed = 0.5f;
}  // namespace

// Whoever has been promised enough hits is passed over.
void skill17::act() {
    // Must be set before the loop, which books it on the targets, and it is kept for the shots
    // that leave later.
    m_damge = table->Damage * Attr(attributes::attack) * (1.0f + Attr(attributes::arenaAttack)) *
              (1.0f + Attr(attributes::attackForNow));
    const Enemies ring = nearestEnemy();
    int next = 0;
    for (int idx = 0; idx < table->BulletCount; ++idx) {
        while (next < ring.count() && !ring[next].SetEstimateHp(0.0f)) ++next;
        // When the ring is used up, further shots go to random members of it. With three enemies,
        // the second passed over, the first two shots take the first and third, and a third shot
        // takes anyone. An empty ring gives no target.
        enemyCtrl* const target = next < ring.count() ? &ring[next++] : ring.any();
        if (target) target->SetEstimateHp(-m_damge);
        shoot(idx, target ? aimAt(*target) : anywhere());
    }
}

void skill17::load(bulletCtrl& shot, Vec2 way) {
    Strike cold{.damage = strength(), .source = table->Type};
    // From level 6 on freezing takes the place of slowing; a shot never does both.
    if (table->Level >= freezesFromLevel) {
        cold.freeze = table->Duration;
    } else {
        cold.slow = {slowed, table->Duration};
    }
    shot.init(hero->InTeam1(), way, cold, speed(), table->Penetrate);
    shot.SetDieAction({this, [this](Vec2 place) { leaveCold(place); }});
    // Last, so that a derived skill finds the shot fully set up and can change its course.
    sendOn(shot);
}

float skill17::strength() const { return m_damge * (1.0f + Attr(attributes::attackForNow)); }

void skill17::leaveCold(Vec2 place) const {
    if (auto* const cold = SpawnSkill<StatusDamageZoneCrtl>(table->HitPrefab, place, 0.0f, size()))
        cold->init(hero->InTeam1(), strength(), table->Type, table->Id, table->Duration);
}
