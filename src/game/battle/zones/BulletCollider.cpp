/*
 * Hits monsters at a pace kept on each monster, so colliders that overlap share one pause.
 */
#include "game/battle/zones/BulletCollider.h"

#include "game/battle/enemies/enemyCtrl.h"

COMPONENT(BulletCollider);

void BulletCollider::init(bool isOurs, float damage, int damageSource, float damageCd) {
    arm(isOurs, {.damage = damage, .source = damageSource});
    // No interval of its own: isDue() in touch() sets the pace.
    repeat(0.0f);
    m_DamageCd = damageCd;
}

void BulletCollider::touch(LivingObject& victim) {
    enemyCtrl* const enemy = dynamic_cast<enemyCtrl*>(&victim);
    if (enemy && isDue(enemy->pauses.m_LastDragonSkill3DamgeCd, m_DamageCd)) strike.hit(*enemy);
}
