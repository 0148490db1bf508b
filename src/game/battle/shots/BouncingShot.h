#pragma once
#include "game/battle/DamageSource.h"

class Body;

// Flies for some seconds and turns back at the sides of the view.
class BouncingShot : public DamageSource {
protected:
    void onCreated() override;
    void onPhysicsStep(float seconds) override;
    void fly(Vec2 direction, float speed, float seconds);
    void turnAwayFrom(Vec2 place);  // whom it has hit

    static constexpr float endless = 1e9f;
    Vec2 m_Direction;
    float m_MoveSpeed = 0.0f;
    float m_Duration = 0.0f;  // seconds left
    bool bounces = true;

private:
    Body* body = nullptr;
};
