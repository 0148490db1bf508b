/*
 * Passes one trigger to all its figures; for Hurt each figure draws its own variant from the
 * battle's whim.
 */
#include "game/battle/adventure/AnimationManager.h"

#include "engine/animation/Animator.h"
#include "game/core/PoolMng.h"

COMPONENT(AnimationManager);

void AnimationManager::all(Name movement) {
    for (Animator* one : objects) one->trigger(movement);
}

void AnimationManager::Hurt() {
    for (Animator* one : objects) one->trigger(PoolMng::battle.whim.below(2) == 0 ? "hurt1" : "hurt2");
}
