#pragma once
#include "engine/object/Object.h"

class Animator;
class DragonCtrl;
class enemyCtrl;

// How a boss behaves towards the dragon. He never stands in front of him, so that both can be seen, and gives
// him a few heavy blows instead of many small ones: he gathers himself, and a mark shows where it lands.
class BossManners : public Component {
public:
    Vec2 walkAround(Vec2 velocity);  // what remains of it

private:
    void onCreated() override;
    void onStarted() override;
    void onEnabled() override;
    void onPhysicsStep(float seconds) override;
    Routine strike(Ref<DragonCtrl> dragon);

    Animator* animator = nullptr;
    enemyCtrl* enemy = nullptr;
    bool isBeside = false;  // he wants no further than to the dragon, or past him and can't
    float rest = 0.0f;      // seconds until his next blow
};
