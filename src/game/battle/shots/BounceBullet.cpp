#include "game/battle/shots/BounceBullet.h"

#include "game/core/PoolMng.h"

COMPONENT(BounceBullet);

namespace {
constexpr int bouncingSource = 4;  // whoever has thrown it
}

void BounceBullet::init(bool isOurs, Vec2 direction, float damage, float seconds, float speed,
                        int penetrateCount, int damageSource, int hitPrefab) {
    arm(isOurs, damage, damageSource);
    fly(direction, speed, seconds);
    m_PenetrateCount = penetrateCount;
    m_HitPrefab = hitPrefab;
    m_BounceWhenAttack = false;
}

void BounceBullet::onTriggerEnter(Collider& other) {
    if (LivingObject* const target = living<LivingObject>(other)) Attack(*target);
}

void BounceBullet::Attack(LivingObject& target) {
    const Vec2 place = target.getCenterPos();
    target.addHp(-m_Damage, bouncingSource);
    target.AttackKoockback(m_Direction);
    if (m_HitPrefab > 0) {
        PoolMng::Instance().SpawnSkill(m_HitPrefab, place);
        if (m_BounceWhenAttack) turnAwayFrom(place);
    }
    if (--m_PenetrateCount <= 0) PoolMng::Instance().Despawn(object());
}
