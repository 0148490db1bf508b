#pragma once
#include "game/battle/DamageArea.h"

// One cut of the hero's blade.
class Skill03Collider : public DamageArea {
public:
    void init(bool isOurs, const Strike& does, const SkillTable& skill);

private:
    void touch(LivingObject& victim) override;
    void afterKill() const;

    int m_HitPrefab = 0;
    bool heals = false;  // for each whom it answers
};
