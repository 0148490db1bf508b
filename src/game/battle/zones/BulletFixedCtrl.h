#pragma once
#include "game/battle/DamageSource.h"

// Something that stays where it is and hurts whoever touches it.
class BulletFixedCtrl : public DamageSource {
public:
    void init(float damage, bool isOurs) { arm(isOurs, damage, 0); }

private:
    void onTriggerEnter(Collider& other) override;
};
