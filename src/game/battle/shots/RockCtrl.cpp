#include "game/battle/shots/RockCtrl.h"

#include "engine/physics/Body.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/PoolMng.h"

COMPONENT(RockCtrl);

void RockCtrl::onCreated() { body = &object().findOrAdd<Body>(); }

void RockCtrl::init(bool isOurs, const Strike& does, float moveSpeed, bool towardRight) {
    arm(isOurs, does);
    sparesBuildings = true;
    m_MoveSpeed = moveSpeed;
    m_towardRight = towardRight;
}

void RockCtrl::onPhysicsStep(float) {
    if (!BaseGameCtrl::isPlaying()) return;
    const Rect& view = BaseGameCtrl::viewRect();
    const float x = position().x;
    if (m_towardRight ? x > view.max.x + margin : x < view.min.x - margin)
        return PoolMng::Instance().Despawn(object());
    body->setVelocity({m_towardRight ? m_MoveSpeed : -m_MoveSpeed, 0.0f});
}
