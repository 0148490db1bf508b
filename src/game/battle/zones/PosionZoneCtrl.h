#pragma once
#include "game/battle/DamageSource.h"

// A puddle: hurts all that stand in it at once, then waits.
class PosionZoneCtrl : public DamageSource {
public:
    void init(bool isOurs, float damage, float seconds, float interval);
    // It hurts only between these seconds of its life.
    void SetColliderTime(float startTime, float endTime, Collider& collider);
    void SetSlow(float slowRate, float seconds);
    void Attack(LivingObject& target) override;
    bool IsActive() const override;

private:
    void onPhysicsStep(float seconds) override;
    void onTriggerEnter(Collider& other) override { hurt(other); }
    void onTriggerStay(Collider& other) override { hurt(other); }
    void hurt(const Collider& other);

    float m_Duration = 0.0f, m_DuraDt = 0.0f;   // seconds: of its life, and of it until now
    float m_Interval = 0.0f, m_InterDt = 0.0f;  // between two hits, and until the next one
    float m_StartCollideTime = 0.0f, m_EndCollideTime = 0.0f;
    Ref<Collider> collider2d;
    float m_SlowRate = 0.0f, m_SlowTime = 0.0f;
    bool attacked = false;  // in this step
};
