#pragma once
#include "game/battle/enemies/enemyCtrl.h"

// Stands in a ring. Until the hero steps into that, it does nothing and nothing hurts it. No stage waits for
// its end.
class SleepingEnemy : public enemyCtrl {
public:
    bool isNeededToWin() const override { return false; }
    bool isAsleep() const { return activeRange > 0.0f; }

protected:
    // The ring is one of AssetMng::LoadUIAsset. It fills for so many seconds while the hero stands in it.
    void sleep(float range, const char* ring, float secondsToWake = 0.0f);
    bool isAwake(float stepSeconds);  // to be asked in every step, since it looks for the hero

private:
    float activeRange = 0.0f;
    float patience = 0.0f, disturbed = 0.0f;  // seconds
    LifeRef<Object> lingdi;                   // the ring, as long as it sleeps
};
