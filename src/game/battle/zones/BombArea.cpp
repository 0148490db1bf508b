#include "game/battle/zones/BombArea.h"

COMPONENT(BombArea);

void BombArea::onTriggerEnter(Collider& other) {
    if (LivingObject* const target = living<LivingObject>(other)) Attack(*target);
}

void BombArea::Attack(LivingObject& target) {
    target.addHp(-m_Damage, m_DamageType);
    target.AttackShake();
}
