#pragma once
#include "game/battle/DamageSource.h"

// A net on the ground. The hero who steps into it is held for a second, once.
class NetBulletCtrl : public DamageSource {
private:
    void onEnabled() override;
    void onPhysicsStep(float seconds) override;
    void onTriggerEnter(Collider& other) override;

    float m_Duration = 0.0f;  // seconds left
    bool m_Collided = false;
};
