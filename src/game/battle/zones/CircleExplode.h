#pragma once
#include "game/battle/DamageSource.h"

// An explosion: hurts each creature that its growing circle reaches once.
class CircleExplode : public DamageSource {
public:
    void init(bool isOurs, float radius, float seconds, float scale, float damage, int damageSource);

private:
    void onTriggerEnter(Collider& other) override;
};
