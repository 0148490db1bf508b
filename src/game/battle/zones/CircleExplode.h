#pragma once
#include "game/battle/DamageArea.h"

// An explosion: hurts each creature that its growing circle reaches once.
class CircleExplode : public DamageArea {
public:
    void init(bool isOurs, float radius, float seconds, float scale, float damage, int damageSource);
};
