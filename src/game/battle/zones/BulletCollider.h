#pragma once
#include "game/battle/DamageSource.h"

// Hurts the monsters in it again and again. All of its kind share the pause between two hits.
class BulletCollider : public DamageSource {
public:
    void init(bool isOurs, float damage, int damageSource, float damageCd);

private:
    void onTriggerEnter(Collider& other) override { hurt(other); }
    void onTriggerStay(Collider& other) override { hurt(other); }
    void hurt(const Collider& other);

    float m_DamageCd = 0.0f;  // seconds
};
