#pragma once
#include <string_view>

#include "game/battle/towers/skills/TowerSkillBase.h"

// Towers whose attack lasts. The first shot that stands is its main one: as long as that lives a sound is
// heard, and the tower waits with its next attack. Nobody has to tell when it ends.
class LastingTowerSkill : public TowerSkillBase {
protected:
    void onPhysicsStep(float seconds) override;
    void onDisabled() override { showEnd(); }

    // To be told of each shot that stands.
    void lastsWith(DamageSource& shot);
    virtual std::string_view sound() const = 0;
    virtual void SetActive(bool /*isActing*/) {}  // what else is seen of it

private:
    void showEnd();

    LifeRef<DamageSource> mainShot;
    bool isShown = false;
};
