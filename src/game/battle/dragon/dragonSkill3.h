#pragma once
#include "game/battle/dragon/DragonSkillBase.h"

// Good company: while the hero is near, a band holds both together and the hero hits harder.
class dragonSkill3 : public DragonSkillBase {
public:
    void init(int skillId, int ofUser) override;

private:
    void onPhysicsStep(float seconds) override;
    void onDisabled() override { ShowEffect(false); }
    void ShowEffect(bool show);
    void explain() const;

    bool isNoticed = false;  // by the player, in this battle
    Ref<Object> m_Effect;    // from its own place straight down, in its parts "line" and "end"
};
