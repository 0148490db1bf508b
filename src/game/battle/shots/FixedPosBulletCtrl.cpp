#include "game/battle/shots/FixedPosBulletCtrl.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/core/PoolMng.h"

COMPONENT(FixedPosBulletCtrl);

void FixedPosBulletCtrl::init(bool isOurs, Vec2 direction, float moveDistance, float damage, float moveSpeed,
                              int explodeBulletCount, int explodePrefab, float scale) {
    arm(isOurs, damage, 0);
    m_Direction = direction.normalised();
    m_OriginPos = position();
    m_MoveDistance = moveDistance;
    m_MoveSpeed = moveSpeed;
    m_ExplodeBulletCount = explodeBulletCount;
    m_ExplodePrefab = explodePrefab;
    m_Scale = scale;
}

// It flies on while a choice is open.
void FixedPosBulletCtrl::onPhysicsStep(float seconds) {
    setPosition(position() + m_Direction * (m_MoveSpeed * seconds));
    if (distance(position(), m_OriginPos) <= m_MoveDistance) return;
    burst();
    PoolMng::Instance().Despawn(object());
}

void FixedPosBulletCtrl::burst() const {
    if (m_ExplodeBulletCount <= 0) return;
    const float step = 360.0f / static_cast<float>(m_ExplodeBulletCount);
    const float first = BaseGameCtrl::chance.between(0.0f, step);
    for (int i = 0; i < m_ExplodeBulletCount; ++i) {
        Object* const made = PoolMng::Instance().SpawnSkill(m_ExplodePrefab, position());
        bulletCtrl* const shot = made ? made->find<bulletCtrl>() : nullptr;
        if (!shot) return;
        made->setScale(m_Scale);
        shot->init(inTeam1, direction(first + step * static_cast<float>(i)), m_Damage, 2.0f * m_MoveSpeed, 1,
                   0);
    }
}

void FixedPosBulletCtrl::onTriggerEnter(Collider& other) {
    if (LivingObject* const target = living<LivingObject>(other)) Attack(*target);
}

void FixedPosBulletCtrl::Attack(LivingObject& target) {
    target.addHp(-m_Damage);
    target.AttackShake();
}
