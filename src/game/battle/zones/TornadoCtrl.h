#pragma once
#include "game/battle/zones/GemCollide.h"

class Body;

// A whirlwind that walks straight on. Its last level also hurts all around it again and again, and draws
// them in once.
class TornadoCtrl : public GemCollide {
public:
    void init(bool isOurs, int skillId, float speed, Vec2 direction);

private:
    void onCreated() override;
    void onPhysicsStep(float seconds) override;
    void HitCall();
    void DragEnemys() const;

    Vec2 velocity;
    bool isSpringCleaning = false;
    float untilHit = 0.0f, untilDrag = 0.0f;  // seconds
    Body* body = nullptr;
};
