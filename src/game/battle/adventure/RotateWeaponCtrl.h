#pragma once
#include "engine/object/Object.h"
#include "game/battle/creatureCtrl.h"

// A weapon that circles around its owner and hurts whoever it meets. Two that turn the same way bounce off
// each other.
class RotateWeaponCtrl : public Component {
public:
    void Init(bool isClockWise, int degreesAStep);
    void ReverseRotate() { clockWise = !clockWise; }
    bool turnsClockWise() const { return clockWise; }

private:
    void onStarted() override;
    void onPhysicsStep(float seconds) override;
    void onTriggerEnter(Collider& other) override;

    bool clockWise = true;
    float speed = 8.0f;  // degrees a step
    creatureCtrl* parentCtrl = nullptr;
};
