#pragma once
#include "game/battle/DamageArea.h"

// A whirlwind that runs after the hero. Each hit takes some of its speed, and at last it lies down.
class EnemyTorodaCtrl final : public DamageArea {
public:
    void init(bool isOurs, const Strike& does, float moveSpeed);

private:
    void onPhysicsStep(float seconds) override;
    void touch(LivingObject& victim) override;

    float m_MoveSpeed = 0.0f;
};
