/*
 * Puts an enemy to sleep in a ring and wakes it when the hero stays long enough. sleep sets range
 * and patience; isAwake moves a clock in each step, paints it on the ring and, once it is full,
 * takes the enemy back into the simulation. A positive activeRange marks the sleep, so after it is
 * zeroed later calls return true at once.
 */
#include "game/battle/enemies/SleepingEnemy.h"

#include <algorithm>

#include "engine/render/Marker.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"

void SleepingEnemy::sleep(float range, const char* ring, float secondsToWake) {
    activeRange = range;
    patience = secondsToWake;
    disturbed = 0.0f;
    SetAnimatorState(EnemyAnimatorState::Idle);
    SetSimulated(false);  // nobody wastes shots on it
    lingdi =
        PoolMng::Instance().Spawn(AssetMng::LoadUIAsset(ring), position(), 0.0f, PoolMng::battle.bullets);
    if (lingdi) lingdi->setScale(range);
}

bool SleepingEnemy::isAwake(float stepSeconds) {
    const playerCtrl* const visitor = playerCtrl::Instance;
    const bool isVisited =
        visitor && visitor->object().isActive() && distance(visitor->position(), position()) < activeRange;
    if (activeRange <= 0.0f) return true;
    // The clock runs back while the hero is away, but not below zero: 1.5 seconds inside and 1
    // outside leave 0.5.
    disturbed = std::max(disturbed + (isVisited ? stepSeconds : -stepSeconds), 0.0f);
    // With a patience of 0 there is nothing to fill, and the division would be by zero.
    if (Marker* const ring = lingdi && patience > 0.0f ? lingdi->findInChildren<Marker>() : nullptr)
        ring->setFill(std::min(disturbed / patience, 1.0f));
    // The visit is asked for as well, since a patience of 0 would otherwise wake it with nobody
    // near.
    if (!isVisited || disturbed < patience) return false;
    activeRange = 0.0f;
    SetAnimatorState(EnemyAnimatorState::Run);
    SetSimulated(true);
    if (lingdi) PoolMng::Instance().Despawn(*lingdi);
    return true;
}
