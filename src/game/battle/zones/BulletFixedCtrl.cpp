#include "game/battle/zones/BulletFixedCtrl.h"

COMPONENT(BulletFixedCtrl);

void BulletFixedCtrl::onTriggerEnter(Collider& other) {
    if (LivingObject* const target = living<LivingObject>(other)) target->addHp(-m_Damage);
}
