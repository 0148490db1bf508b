#pragma once
#include "game/battle/DamageSource.h"
#include "game/battle/enemies/enemyCtrl.h"

// A tower's aura: monsters have its debuffs as long as they are in it.
class DebuffCtrl : public DamageSource {
public:
    void init(bool isOurs, BuffType type, float value);
    void init2(bool isOurs, BuffType type2, float value2);  // a second one

private:
    struct Debuff {
        BuffType type = BuffType::None;
        float value = 0.0f;
    };

    void touch(LivingObject& victim) override;
    void onTriggerExit(Collider& other) override;

    Debuff first, second;
};
