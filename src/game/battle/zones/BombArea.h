#pragma once
#include "game/battle/DamageSource.h"

// A blast that hurts whoever is in it, once. Its template says how long it can be seen.
class BombArea : public DamageSource {
public:
    void init(bool isOurs, float damage, int damageSource) { arm(isOurs, damage, damageSource); }
    void Attack(LivingObject& target) override;

private:
    void onTriggerEnter(Collider& other) override;
};
