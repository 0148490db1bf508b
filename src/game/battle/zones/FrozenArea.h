#pragma once
#include "game/battle/DamageArea.h"

// Cold air: hurts monsters as they come in, and slows them.
class FrozenArea : public DamageArea {
public:
    void init(bool isOurs, float slowRate, float damage, int damageSource, const ArtiSuitEf& suit);
};
