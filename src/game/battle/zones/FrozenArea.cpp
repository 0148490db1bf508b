#include "game/battle/zones/FrozenArea.h"

#include "game/battle/enemies/enemyCtrl.h"

COMPONENT(FrozenArea);

void FrozenArea::init(bool isOurs, float slowRate, float damage, int damageSource, const ArtiSuitEf& suit) {
    arm(isOurs, damage, damageSource);
    m_SlowRate = slowRate;
    m_aef = suit;
}

void FrozenArea::onTriggerEnter(Collider& other) {
    enemyCtrl* const enemy = living<enemyCtrl>(other);
    if (!enemy) return;
    enemy->addHp(-(m_Damage + m_aef.extraDamage(*enemy)), m_DamageType);
    enemy->AttackShake();
    if (enemy->curHp > 0.0f) enemy->slowDown(m_SlowRate, 2.0f);
}
