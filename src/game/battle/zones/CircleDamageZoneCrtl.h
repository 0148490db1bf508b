#pragma once
#include "game/battle/DamageSource.h"

// The hero's circle of skill 8: hurts monsters in it again and again; its last levels slow and freeze them,
// too.
class CircleDamageZoneCrtl : public DamageSource {
public:
    void init(bool isOurs, float damage, int damageSource, int skillId);

private:
    void onTriggerEnter(Collider& other) override { hurt(other); }
    void onTriggerStay(Collider& other) override { hurt(other); }
    void hurt(const Collider& other);

    int skill = 0;
};
