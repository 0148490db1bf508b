#pragma once
#include "game/battle/DamageArea.h"

// The hero's circle of skill 8: hurts monsters in it again and again; its last levels slow and freeze them,
// too.
class CircleDamageZoneCrtl : public DamageArea {
public:
    void init(bool isOurs, const SkillTable& skill);

private:
    void touch(LivingObject& victim) override;

    const SkillTable* table = nullptr;
};
