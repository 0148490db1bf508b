#pragma once
#include "game/battle/DamageSource.h"

struct SkillTable;

// Hurts the monsters that it meets with the strength of one of the hero's skills, and pushes them away.
class GemCollide : public DamageSource {
public:
    void init(int skillId, bool isOurs);

private:
    void touch(LivingObject& victim) override;

    const SkillTable* table = nullptr;
};
