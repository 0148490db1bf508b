#pragma once
#include "game/battle/skills/SkillBase.h"

// A blade's short cut beside the hero. What he learns makes two of it.
class SlashSkill : public SkillBase {
public:
    void act() override;

protected:
    virtual Vec2 way() const = 0;

private:
    void shoot(float turn) const;  // degrees
};
