#pragma once
#include "game/battle/DamageSource.h"

// A cold spot that a snowball leaves: hurts monsters as they come in; from some levels on it slows and
// freezes them.
class StatusDamageZoneCrtl : public DamageSource {
public:
    float m_Duration = 0.0f;  // seconds of the cold

    void init(bool isOurs, float damage, int damageSource, int skillId);

private:
    void onTriggerEnter(Collider& other) override;

    int m_SkillId = 0;
};
