#pragma once
#include "game/battle/DamageSource.h"

// Something heavy that the hero drops on a monster. Its animation says when it lands and when it is over.
class StoneCtrl : public DamageSource {
public:
    FIELDS(fireBall, effect)
    OPERATIONS(colliderActive)

    void init(bool isOurs, int skillId, float scale, float damage);

private:
    void colliderActive();

    Object* fireBall = nullptr;  // what falls,
    Object* effect = nullptr;    // and what is seen where it lands
    int m_SkillId = 0;
};
