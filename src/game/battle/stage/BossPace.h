#pragma once
#include "engine/object/Object.h"

class GameCtrl;
class enemyCtrl;

// What a newcomer has just learned ends a boss in two seconds or in two minutes, as she happens to stand. The
// first ones shall be a fight for everybody, and nothing hurts them before they have been seen.
class BossPace : public Component {
public:
    void init(float shortestFight, float longestFight);  // seconds that he is in view

private:
    void onPhysicsStep(float seconds) override;
    void pace(enemyCtrl& boss, float seconds);

    GameCtrl* battle = nullptr;
    float shortest = 0.0f, longest = 0.0f;
    float seen = 0.0f;    // seconds that he has been in view
    float health = 0.0f;  // a step ago
};
