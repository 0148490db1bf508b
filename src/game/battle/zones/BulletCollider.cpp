#include "game/battle/zones/BulletCollider.h"

#include "game/battle/enemies/enemyCtrl.h"

COMPONENT(BulletCollider);

void BulletCollider::init(bool isOurs, float damage, int damageSource, float damageCd) {
    arm(isOurs, damage, damageSource);
    m_DamageCd = damageCd;
}

void BulletCollider::hurt(const Collider& other) {
    enemyCtrl* const enemy = living<enemyCtrl>(other);
    if (!enemy || enemy->m_LastDragonSkill3DamgeCd > 0.0f) return;
    enemy->m_LastDragonSkill3DamgeCd = m_DamageCd;
    enemy->addHp(-m_Damage, m_DamageType);
    enemy->AttackShake();
}
