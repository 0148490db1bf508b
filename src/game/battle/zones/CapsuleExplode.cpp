#include "game/battle/zones/CapsuleExplode.h"

#include "engine/animation/Tween.h"
#include "engine/physics/CapsuleCollider.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/core/PoolMng.h"

COMPONENT(CapsuleExplode);

void CapsuleExplode::init(bool isOurs, Vec2 size, float seconds, float scale, float damage, int damageSource,
                          const LivingObject* excludeCtrl, bool isCtrScale) {
    arm(isOurs, damage, damageSource);
    m_ExcludeCtrl = excludeCtrl;
    object().findOrAdd<CapsuleCollider>().setSize(size);
    object().setScale(1.0f);
    tween(*this).scaleTo(isCtrScale ? std::max(scale, size.x) : scale, seconds).then([this] {
        PoolMng::Instance().Despawn(object());
    });
}

void CapsuleExplode::onTriggerEnter(Collider& other) {
    enemyCtrl* const enemy = living<enemyCtrl>(other);
    if (!enemy || enemy == m_ExcludeCtrl) return;
    enemy->addHp(-m_Damage, m_DamageType);
    enemy->AttackShake();
}
