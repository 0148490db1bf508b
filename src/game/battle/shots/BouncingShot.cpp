/*
 * Flies a shot at an even speed until its time is up, then gives it back to the pool. fly has to
 * be called for each flight.
 */
#include "game/battle/shots/BouncingShot.h"

#include "engine/physics/Body.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/shots/bounce.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"

void BouncingShot::onCreated() { body = &object().findOrAdd<Body>(); }

void BouncingShot::fly(Vec2 direction, float speed, float seconds) {
    m_Direction = direction.normalised();
    m_MoveSpeed = speed;
    m_Duration = seconds;
}

void BouncingShot::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying()) return;
    m_Duration -= seconds;
    if (m_Duration <= 0.0f) return PoolMng::Instance().Despawn(object());
    // Before the velocity is set, so a turn takes effect in this same step.
    if (bounces) bounce(position(), field(), m_Direction);
    body->setVelocity(m_Direction * m_MoveSpeed);
}

void BouncingShot::turnAwayFrom(Vec2 place) {
    const Vec2 way = place - position();
    // Turns the axis on which the place is farther away: 3 to the right and 1 up reverses x. At
    // equal distances it is y.
    float& turned = std::abs(way.x) > std::abs(way.y) ? m_Direction.x : m_Direction.y;
    turned = -turned;
}
