#pragma once
#include "engine/object/Object.h"

class Animator;
class DragonCtrl;
class enemyCtrl;

// How a boss behaves towards the dragon. He takes a place beside him that no other boss has, so that all can
// be seen, and gives him a few heavy blows instead of many small ones: he gathers himself, and a mark shows
// where it lands.
class BossManners : public Component {
public:
    Vec2 walkAround(Vec2 velocity);  // what remains of it

private:
    void onCreated() override;
    void onStarted() override;
    void onEnabled() override;
    void onPhysicsStep(float seconds) override;
    bool isBoundFor(Vec2 dragon, Vec2 velocity) const;
    int chooseSpot(Vec2 off) const;
    Routine strike(Ref<DragonCtrl> dragon);

    Animator* animator = nullptr;
    enemyCtrl* enemy = nullptr;
    int spot = -1;          // beside the dragon; none while he is far away
    bool isBeside = false;  // he has reached it
    float rest = 0.0f;      // seconds until his next blow
};
