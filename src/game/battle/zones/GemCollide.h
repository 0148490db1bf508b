#pragma once
#include "game/battle/DamageSource.h"

// Hurts the monsters that it meets with the strength of one of the hero's skills, and pushes them away.
class GemCollide : public DamageSource {
public:
    void init(int skillId, bool isOurs);

protected:
    const Strike& strikeOfNow();  // the hero may have become stronger since it was made

private:
    void touch(LivingObject& victim) override;

    const SkillTable* table = nullptr;
};
