/*
 * Rolls a rock sideways through the view at a steady speed and gives it back to the pool once it
 * is far enough past the side it heads for. On its way it fades whenever it comes near the hero,
 * the dragon, a standing tower or a boss, and becomes solid again afterwards. onCreated collects
 * the body and the sprites, which init and the physics step then use.
 */
#include "game/battle/shots/RockCtrl.h"

#include <algorithm>

#include "engine/physics/Body.h"
#include "engine/render/Sprite.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/core/PoolMng.h"

COMPONENT(RockCtrl);

namespace {
constexpr float faint = 0.4f, fadeStep = 0.08f;  // a step of physics
constexpr float radius = 0.65f;                  // at a scale of 1
constexpr float ahead = 1.3f;                    // units from its edge: it is faint by the time it is there
}  // namespace

void RockCtrl::onCreated() {
    body = &object().findOrAdd<Body>();
    looks = object().findAllInChildren<Sprite>(true);
}

void RockCtrl::init(bool isOurs, const Strike& does, float moveSpeed, bool towardRight) {
    arm(isOurs, does);
    sparesBuildings = true;
    m_MoveSpeed = moveSpeed;
    m_towardRight = towardRight;
    // The rock's last life may have ended while it was faint.
    for (Sprite* const one : looks) one->setAlpha(1.0f);
}

void RockCtrl::onPhysicsStep(float) {
    if (!BaseGameCtrl::isPlaying()) return;
    const Rect& view = BaseGameCtrl::viewRect();
    const float x = position().x;
    // Only the side ahead counts, so a rock may begin far beyond the opposite side without ending
    // at once.
    if (m_towardRight ? x > view.max.x + margin : x < view.min.x - margin)
        return PoolMng::Instance().Despawn(object());
    body->setVelocity({m_towardRight ? m_MoveSpeed : -m_MoveSpeed, 0.0f});
    const float wanted = coversSomebody() ? faint : 1.0f;
    // Limits the change to 0.08 a step, so the rock does not flicker when somebody passes the edge
    // of its reach. From 1 to 0.4 it takes eight steps.
    for (Sprite* const one : looks)
        one->setAlpha(std::clamp(wanted, one->alpha() - fadeStep, one->alpha() + fadeStep));
}

// Whoever has to be watched: a boss, Kettle, the hero and the towers. They shine through.
bool RockCtrl::coversSomebody() const {
    // Only the radius grows with the scale, the distance ahead does not: 0.65 + 1.3 = 1.95 at a
    // scale of 1, and 1.3 + 1.3 = 2.6 at a scale of 2.
    const float reach = radius * object().scale().y + ahead;
    const auto isBehind = [this, reach](const LivingObject* one) {
        return one && one->object().isActive() && distance(one->getCenterPos(), position()) < reach;
    };
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    const GameCtrl* const stage = GameCtrl::Instance;
    // Battle and stage may be null, so each is checked before its list is read. isBehind itself
    // passes over null and inactive ones.
    return isBehind(playerCtrl::Instance) || isBehind(BaseGameCtrl::m_DragonCtrl) ||
           (battle && std::ranges::any_of(battle->side().standing(), isBehind)) ||
           (stage &&
            std::ranges::any_of(stage->allBoss, [&](const auto& boss) { return isBehind(boss.get()); }));
}
