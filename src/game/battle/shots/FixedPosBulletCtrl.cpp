/*
 * Moves a ball in a straight line and, once it is farther from its start than its set distance,
 * puts a ring of evenly spread shots in its place. init takes the current position as the start,
 * so the object has to be placed before the call. From then on the physics step moves, measures,
 * bursts and hands the ball to the pool.
 */
#include "game/battle/shots/FixedPosBulletCtrl.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/core/PoolMng.h"

COMPONENT(FixedPosBulletCtrl);

void FixedPosBulletCtrl::init(bool isOurs, Vec2 direction, const Strike& does, float moveDistance,
                              float moveSpeed, int explodeBulletCount, int explodePrefab, float scale) {
    arm(isOurs, does);
    m_Direction = direction.normalised();
    m_OriginPos = position();
    m_MoveDistance = moveDistance;
    m_MoveSpeed = moveSpeed;
    m_ExplodeBulletCount = explodeBulletCount;
    m_ExplodePrefab = explodePrefab;
    m_Scale = scale;
}

void FixedPosBulletCtrl::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying()) return;
    setPosition(position() + m_Direction * (m_MoveSpeed * seconds));
    if (distance(position(), m_OriginPos) <= m_MoveDistance) return;
    burst();
    PoolMng::Instance().Despawn(object());
}

void FixedPosBulletCtrl::burst() const {
    if (m_ExplodeBulletCount <= 0) return;
    // The check above keeps this from dividing by zero. Five shots give a step of 72 degrees, and
    // a random first angle within one step turns the ring without changing its gaps.
    const float step = 360.0f / static_cast<float>(m_ExplodeBulletCount);
    const float first = BaseGameCtrl::chance().between(0.0f, step);
    for (int i = 0; i < m_ExplodeBulletCount; ++i) {
        bulletCtrl* const shot = SpawnSkill<bulletCtrl>(m_ExplodePrefab, position(), 0.0f, m_Scale);
        if (!shot) return;
        shot->init(inTeam1, direction(first + step * static_cast<float>(i)), strike, 2.0f * m_MoveSpeed);
    }
}
