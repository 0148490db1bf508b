#pragma once
#include "game/battle/shots/bulletCtrl.h"

// Cold air: hurts monsters as they come in, and slows them.
class FrozenArea : public DamageSource {
public:
    void init(bool isOurs, float slowRate, float damage, int damageSource, const ArtiSuitEf& suit);

private:
    void onTriggerEnter(Collider& other) override;

    float m_SlowRate = 0.0f;
    ArtiSuitEf m_aef;
};
