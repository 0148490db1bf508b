#include "game/battle/adventure/AnimationManager.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"

COMPONENT(AnimationManager);

void AnimationManager::all(Name movement) {
    for (Animator* one : objects) one->trigger(movement);
}

void AnimationManager::Hurt() {
    static Random chance;  // not the battle's
    for (Animator* one : objects) one->trigger(chance.below(2) == 0 ? "hurt1" : "hurt2");
}
