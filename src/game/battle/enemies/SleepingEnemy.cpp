#include "game/battle/enemies/SleepingEnemy.h"

#include "game/battle/hero/playerCtrl.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"

void SleepingEnemy::sleep(float range) {
    activeRange = range;
    SetAnimatorState(EnemyAnimatorState::Idle);
    SetSimulated(false);  // nobody wastes shots on it
    lingdi = PoolMng::Instance().Spawn(AssetMng::LoadUIAsset("grassRing"), position(), 0.0f,
                                       PoolMng::battle.bullets);
    if (lingdi) lingdi->setScale(range);
}

bool SleepingEnemy::isAwake() {
    const playerCtrl* const visitor = playerCtrl::Instance;
    const bool isVisited =
        visitor && visitor->object().isActive() && distance(visitor->position(), position()) < activeRange;
    if (activeRange <= 0.0f) return true;
    if (!isVisited) return false;
    activeRange = 0.0f;
    SetAnimatorState(EnemyAnimatorState::Run);
    SetSimulated(true);
    if (lingdi) PoolMng::Instance().Despawn(*lingdi);
    return true;
}
