#include "game/battle/zones/PosionZoneCtrl.h"

#include "game/battle/creatureCtrl.h"
#include "game/core/PoolMng.h"

COMPONENT(PosionZoneCtrl);

void PosionZoneCtrl::init(bool isOurs, float damage, float seconds, float interval) {
    arm(isOurs, damage, 0);
    m_Duration = seconds;
    m_Interval = interval;
    m_DuraDt = m_InterDt = m_SlowRate = m_SlowTime = 0.0f;
    collider2d = nullptr;
    attacked = false;
}

void PosionZoneCtrl::SetColliderTime(float startTime, float endTime, Collider& collider) {
    m_StartCollideTime = startTime;
    m_EndCollideTime = endTime;
    collider2d = &collider;
}

void PosionZoneCtrl::SetSlow(float slowRate, float seconds) {
    m_SlowRate = slowRate;
    m_SlowTime = seconds;
}

bool PosionZoneCtrl::IsActive() const { return collider2d ? collider2d->isEnabled() : m_InterDt <= 0.0f; }

// It goes on to age while a choice is open.
void PosionZoneCtrl::onPhysicsStep(float seconds) {
    m_InterDt = std::exchange(attacked, false) ? m_Interval : m_InterDt - seconds;
    m_DuraDt += seconds;
    if (collider2d) collider2d->setEnabled(m_DuraDt >= m_StartCollideTime && m_DuraDt <= m_EndCollideTime);
    if (m_DuraDt > m_Duration) PoolMng::Instance().Despawn(object());
}

void PosionZoneCtrl::hurt(const Collider& other) {
    if (m_InterDt > 0.0f) return;
    if (LivingObject* const target = living<LivingObject>(other)) Attack(*target);
}

void PosionZoneCtrl::Attack(LivingObject& target) {
    attacked = true;
    target.addHp(-m_Damage);
    target.AttackShake();
    creatureCtrl* const creature =
        m_SlowTime > 0.0f && target.curHp > 0.0f ? dynamic_cast<creatureCtrl*>(&target) : nullptr;
    if (creature) creature->slowDown(m_SlowRate, m_SlowTime);
}
