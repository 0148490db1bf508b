#pragma once
#include "game/battle/BaseGameCtrl.h"

class AnimationManager;

// An arena without an end: one after the other comes for the hero, and each has a weapon that circles around
// him.
class AdventureCtrl : public BaseGameCtrl {
public:
    FIELDS_AFTER(BaseGameCtrl, RotateWeapon, audience)
    static inline Ref<AdventureCtrl> Instance;
    void EnemyRemoved(Vec2 position) override;

private:
    void onCreated() override;
    void onStarted() override;
    void onFrame(float seconds) override;
    void callEnemy();
    void AddWeapon(creatureCtrl& target, int degreesAStep);

    const Template* RotateWeapon = nullptr;
    AnimationManager* audience = nullptr;
    float m_AppearRadius = 0.0f;  // just out of view
};
