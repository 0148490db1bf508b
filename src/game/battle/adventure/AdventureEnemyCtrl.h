#pragma once
#include "game/battle/creatureCtrl.h"

// Runs after the hero, wherever he goes.
class AdventureEnemyCtrl : public creatureCtrl {
private:
    void onCreated() override;
    void onPhysicsStep(float seconds) override;

    float moveSpeed = 1.0f;  // units a second
};
