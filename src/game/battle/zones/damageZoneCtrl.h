#pragma once
#include "game/battle/DamageSource.h"

// Ground that hurts whoever stands on it, for some seconds.
class damageZoneCtrl : public DamageSource {
public:
    // With deathExplode, some of those it kills explode with explodeDamage.
    void init(bool isOurs, float damage, float seconds, float scale, bool deathExplode, float explodeDamage,
              int damageSource);
    void SetSlowFlag() { slows = true; }
    void SetShockFlag() { shocks = true; }
    // It hurts only between these seconds of its life.
    void SetColliderTime(float startTime, float endTime, Collider& collider);

private:
    void onPhysicsStep(float seconds) override;
    void onTriggerEnter(Collider& other) override { hurt(other); }
    void onTriggerStay(Collider& other) override;
    void hurt(const Collider& other);
    void explode(Vec2 place) const;

    float duration = 0.0f, time = 0.0f;
    bool slows = false, shocks = false, deathExplode = false;
    float explodeDamage = 0.0f;
    float startTime = 0.0f, endTime = 0.0f;
    Ref<Collider> timedCollider;
};
