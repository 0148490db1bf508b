#pragma once
#include "game/battle/enemies/enemyCtrl.h"

// Stands in a ring of grass. Until the hero steps into that, it does nothing and nothing hurts it. No stage
// waits for its end.
class SleepingEnemy : public enemyCtrl {
public:
    bool isNeededToWin() const override { return false; }
    bool isAsleep() const { return activeRange > 0.0f; }

protected:
    void sleep(float range);
    bool isAwake();  // to be asked in every step, since it looks for the hero

private:
    float activeRange = 0.0f;
    LifeRef<Object> lingdi;  // the ring, as long as it sleeps
};
