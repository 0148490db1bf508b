#pragma once
#include "game/battle/DamageSource.h"

// Something that somebody else moves. It hurts whoever touches it.
class BulletFixedCtrl : public DamageSource {
public:
    void init(float damage, bool isOurs) { arm(isOurs, {.damage = damage}); }
};
