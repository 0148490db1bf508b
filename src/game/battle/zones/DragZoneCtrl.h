#pragma once
#include "game/battle/DamageSource.h"

class playerCtrl;

// A whirl that draws the hero in and hurts him once in its middle.
class DragZoneCtrl : public DamageSource {
public:
    void init(bool isOurs, float damage);

private:
    void onPhysicsStep(float seconds) override;
    void touch(LivingObject& victim) override;
    void onTriggerExit(Collider& other) override;

    Ref<playerCtrl> target;
    bool hasHurt = false;
};
