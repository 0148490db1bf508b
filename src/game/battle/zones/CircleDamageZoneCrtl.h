#pragma once
#include "game/battle/DamageArea.h"

// The hero's circle of skill 8: hurts monsters in it again and again; its last levels slow and freeze them,
// too.
class CircleDamageZoneCrtl : public DamageArea {
public:
    void init(bool isOurs, float damage, int damageSource, int skillId);

private:
    void touch(LivingObject& victim) override;
};
