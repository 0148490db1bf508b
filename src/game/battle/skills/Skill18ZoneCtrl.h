#pragma once
#include "game/battle/DamageArea.h"

// A cone of hot air: hurts again and again whoever stands in it. Its last levels set them on fire.
class Skill18ZoneCtrl : public DamageArea {
public:
    void init(bool isOurs, const Strike& does, const SkillTable& skill);

private:
    void touch(LivingObject& victim) override;

    int m_HitPrefab = 0;
};
