#pragma once
#include "game/battle/Strike.h"
#include "game/battle/dragon/DragonSkillBase.h"

// Hot words: a shot at whoever is nearest that bursts where it lands.
class dragonSkill2 : public DragonSkillBase {
public:
    void shootEnemy();  // at the right moment of his movement

private:
    bool act() override;
    Vec2 mouth() const;
    Strike GetDamage() const;
    void burst(Vec2 place, Vec2 way);

    Vec2 m_ToAttackPos;
};
