/*
 * Moves a round mark towards its target on each physics step, until the target is gone or the mark
 * has to stay. Without a target it never moves.
 */
#include "game/battle/warnings/CircleAlertCtrl.h"

COMPONENT(CircleAlertCtrl);
COMPONENT(SectorAlertCtrl);

void CircleAlertCtrl::init(LivingObject* target, float followSpeed) {
    m_Target = target;
    m_FollowSpeed = followSpeed;
}

void CircleAlertCtrl::onPhysicsStep(float seconds) {
    if (!m_Target || stays()) return;
    const Vec2 goal = m_Target->getCenterPos();
    setPosition(m_FollowSpeed <= 0.0f
                    ? goal
                    : position() + (goal - position()).normalised() * (m_FollowSpeed * seconds));
}
