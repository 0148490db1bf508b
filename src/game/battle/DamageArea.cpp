/*
 * Runs an area on its own clock, which each physics step moves on before it decides whether the
 * area ends or its collider is open. Contacts pass through meet, which comes back to touch for the
 * hit and the report.
 */
#include "game/battle/DamageArea.h"

#include <utility>

#include "engine/animation/Tween.h"
#include "engine/physics/Collider.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/LivingObject.h"
#include "game/core/PoolMng.h"

COMPONENT(DamageArea);

void DamageArea::onCreated() { area = find<Collider>(); }

void DamageArea::onEnabled() {
    age = restLeft = 0.0f;
    rest = once;
    ends = endless;
    hasHurt = hasHit = false;
    told = {};
    carrier = nullptr;
    // The age must be zero by now, because the times are counted from it: at age 1, a window from
    // 0.2 to 0.4 means 1.2 to 1.4.
    SetColliderTime(0.0f);
}

void DamageArea::SetColliderTime(float from, float until) {
    opens = age + from;
    closes = age + until;
    if (area) area->setEnabled(from <= 0.0f);
}

void DamageArea::grow(float scale, float seconds) {
    tween(*this).scaleTo(scale, seconds).then([this] { end(); });
}

void DamageArea::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying()) return;
    age += seconds;
    if (carrier) setPosition(carrier->getCenterPos());
    // The rest starts only in the step after a hit, so everybody inside is hurt together before
    // the area pauses.
    restLeft = std::exchange(hasHurt, false) ? rest : restLeft - seconds;
    if (age > ends) return end();
    if (area) area->setEnabled(age >= opens && age <= closes);
}

void DamageArea::end() { PoolMng::Instance().Despawn(object()); }

void DamageArea::onTriggerEnter(Collider& other) {
    if (restLeft <= 0.0f && meet(other)) hasHurt = rest > 0.0f;
}

void DamageArea::onTriggerStay(Collider& other) {
    if (rest != once) onTriggerEnter(other);
}

void DamageArea::touch(LivingObject& victim) {
    // Read before the hit, so the report tells where the victim stood before the strike took
    // effect.
    const Vec2 centre = victim.getCenterPos();
    strike.hit(victim);
    told({victim, centre, !std::exchange(hasHit, true)});
}

bool DamageArea::isDue(float& pauseOfVictim, float seconds) {
    if (pauseOfVictim > 0.0f) return false;
    pauseOfVictim = seconds;
    return true;
}
