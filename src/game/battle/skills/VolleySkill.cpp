#include "game/battle/skills/VolleySkill.h"

#include <algorithm>

#include "game/battle/aim.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/names/attributes.h"

float VolleySkill::firstPause() const { return table->Cd > 0.0f ? SkillBase::firstPause() : firstInterval(); }

float VolleySkill::pause() const {
    if (table->Cd <= 0.0f) return 2.0f * table->Interval;
    return std::max(table->Cd * (1.0f + Attr(attributes::waitingTime)), 0.0f);
}

float VolleySkill::shotSpeed() const { return table->MoveSpeed * (1.0f + Attr(attributes::flyingSpeed)); }

Vec2 VolleySkill::aimAt(const enemyCtrl& enemy) const {
    return aimAhead(hero->getCenterPos(), enemy, shotSpeed());
}

Vec2 VolleySkill::anywhere() const { return anywhereAround(hero->getCenterPos()); }

Routine VolleySkill::fly(int idx, Vec2 targetPos) {
    if (idx > 0) co_await waitSeconds(table->Interval * static_cast<float>(idx));
    const Vec2 from = hero->getCenterPos();
    const Vec2 way = targetPos - from;
    Object* const made =
        PoolMng::Instance().SpawnSkill(table->MainPrefab, from, Util::getAngle2D(from, targetPos));
    bulletCtrl* const shot = made ? made->find<bulletCtrl>() : nullptr;
    if (!shot) co_return;
    made->setScale(table->Scale);
    load(*shot, way.squaredLength() > 0.0f ? way : hero->m_Direction);
}
