#pragma once
#include "game/battle/DamageArea.h"

// A blast that hurts whoever is in it, once. Its template says how long it can be seen.
class BombArea : public DamageArea {
public:
    void init(bool isOurs, float damage, int damageSource) {
        arm(isOurs, {.damage = damage, .source = damageSource});
    }
};
