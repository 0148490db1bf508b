/*
 * Gives volleys their rhythm and sends each shot off in a routine of its own. The derived skill
 * picks the target places in act(), and fly() hands it each spawned shot through load() for its
 * damage and course.
 */
#include "game/battle/skills/VolleySkill.h"

#include <algorithm>

#include "game/battle/aim.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/rates.h"

float VolleySkill::firstPause() const { return table->Cd > 0.0f ? SkillBase::firstPause() : firstInterval(); }

// Without a Cd, waitingTime has no effect: an Interval of 0.4 gives a cast every 0.8 seconds.
float VolleySkill::pause() const {
    if (table->Cd <= 0.0f) return 2.0f * table->Interval;
    return std::max(table->Cd * (1.0f + Attr(attributes::waitingTime)), 0.0f);
}

Vec2 VolleySkill::aimAt(const enemyCtrl& enemy) const {
    return aimAhead(hero->getCenterPos(), enemy, speed());
}

Vec2 VolleySkill::anywhere() const { return anywhereAround(hero->getCenterPos()); }

Routine VolleySkill::fly(int idx, Vec2 targetPos) {
    if (idx > 0) co_await waitSeconds(table->Interval * static_cast<float>(idx));
    // Read after the wait: the target place dates from the cast, but the shot starts where the
    // hero is now. Should he stand exactly on that place, the shot takes his own direction.
    const Vec2 from = hero->getCenterPos();
    const Vec2 way = targetPos - from;
    bulletCtrl* const shot = SpawnSkill<bulletCtrl>(table->MainPrefab, from, 0.0f, size());
    if (shot) load(*shot, way.squaredLength() > 0.0f ? way : hero->m_Direction);
}
