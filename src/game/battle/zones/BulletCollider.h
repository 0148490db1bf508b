#pragma once
#include "game/battle/DamageArea.h"

// Hurts the monsters in it again and again. All of its kind share the pause between two hits.
class BulletCollider : public DamageArea {
public:
    void init(bool isOurs, float damage, int damageSource, float damageCd);

private:
    void touch(LivingObject& victim) override;

    float m_DamageCd = 0.0f;  // seconds
};
