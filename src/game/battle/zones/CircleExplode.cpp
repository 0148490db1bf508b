#include "game/battle/zones/CircleExplode.h"

#include "engine/animation/Tween.h"
#include "engine/physics/CircleCollider.h"
#include "game/battle/creatureCtrl.h"
#include "game/core/PoolMng.h"

COMPONENT(CircleExplode);

void CircleExplode::init(bool isOurs, float radius, float seconds, float scale, float damage,
                         int damageSource) {
    arm(isOurs, damage, damageSource);
    object().findOrAdd<CircleCollider>().setRadius(radius);
    tween(*this).scaleTo(scale, seconds).then([this] { PoolMng::Instance().Despawn(object()); });
}

void CircleExplode::onTriggerEnter(Collider& other) {
    creatureCtrl* const creature = living<creatureCtrl>(other);
    if (!creature) return;
    creature->addHp(-m_Damage, m_DamageType);
    creature->AttackShake();
}
