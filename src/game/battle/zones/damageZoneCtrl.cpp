#include "game/battle/zones/damageZoneCtrl.h"

#include "engine/physics/Collider.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/zones/CircleExplode.h"
#include "game/core/PoolMng.h"

COMPONENT(damageZoneCtrl);

namespace {
constexpr int hurtsOnEntry = 1009;  // this tower's ground does nothing to those who stay
constexpr float spareSeconds = 0.5f;
constexpr float statusSeconds = 1.0f;
constexpr float slowedBy = 0.3f;

constexpr float explodeChance = 0.3f;
constexpr int explosionEffect = 203;
constexpr int explosionSource = 3;
}  // namespace

void damageZoneCtrl::init(bool isOurs, float damage, float seconds, float scale, bool doesExplode,
                          float damageOfThose, int damageSource) {
    arm(isOurs, damage, damageSource);
    duration = seconds;
    time = 0.0f;
    slows = shocks = false;
    deathExplode = doesExplode;
    explodeDamage = damageOfThose;
    timedCollider = nullptr;
    object().setScale(scale);
}

void damageZoneCtrl::SetColliderTime(float start, float end, Collider& collider) {
    startTime = start;
    endTime = end;
    timedCollider = &collider;
}

void damageZoneCtrl::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying) return;
    time += seconds;
    if (timedCollider) timedCollider->setEnabled(time >= startTime && time <= endTime);
    if (time > duration) PoolMng::Instance().Despawn(object());
}

void damageZoneCtrl::onTriggerStay(Collider& other) {
    if (m_DamageType != hurtsOnEntry) hurt(other);
}

void damageZoneCtrl::hurt(const Collider& other) {
    LivingObject* const victim = living<LivingObject>(other);
    if (!victim || victim->m_LastCircleDamgeCd > 0.0f) return;
    victim->addHp(-m_Damage, m_DamageType);
    victim->m_LastCircleDamgeCd = spareSeconds;
    if (enemyCtrl* const enemy = dynamic_cast<enemyCtrl*>(victim)) {
        enemy->AttackShake();
        if (slows) enemy->slowDown(slowedBy, statusSeconds);
        if (shocks) enemy->paralysis(statusSeconds);
        if (deathExplode && enemy->curHp <= 0.0f && BaseGameCtrl::chance.unit() < explodeChance) {
            explode(enemy->getCenterPos());
        }
    } else if (playerCtrl* const hero = dynamic_cast<playerCtrl*>(victim)) {
        if (slows) hero->slowDown(slowedBy, statusSeconds);
        if (shocks) hero->SetFreeze(statusSeconds);
    }
}

void damageZoneCtrl::explode(Vec2 place) const {
    Object* const made = PoolMng::Instance().SpawnSkill(explosionEffect, place);
    CircleExplode* const explosion = made ? made->find<CircleExplode>() : nullptr;
    if (!explosion) return;
    made->setScale(0.3f);
    explosion->init(inTeam1, 0.77f, 0.5f, 1.0f, explodeDamage, explosionSource);
}
