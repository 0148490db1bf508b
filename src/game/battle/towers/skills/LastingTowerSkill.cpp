/*
 * Ties the looped sound and the look of an attack to the life of one shot, which each physics step
 * checks.
 */
#include "game/battle/towers/skills/LastingTowerSkill.h"

#include <utility>

#include "game/core/SoundManager.h"

void LastingTowerSkill::lastsWith(DamageSource& shot) {
    if (mainShot) return;
    mainShot = &shot;
    IsActing = true;
    // A new main shot may come before a step has noticed the end of the old one; the loop then
    // plays on.
    if (std::exchange(isShown, true)) return;
    SoundManager::Instance().PlaySound(sound(), true);
    SetActive(true);
}

void LastingTowerSkill::onPhysicsStep(float seconds) {
    if (!mainShot) showEnd();
    IsActing = mainShot != nullptr;  // also of one that was broken meanwhile and stands again
    TowerSkillBase::onPhysicsStep(seconds);
}

void LastingTowerSkill::showEnd() {
    IsActing = false;
    if (!std::exchange(isShown, false)) return;
    SoundManager::Instance().StopLoopSound(sound());
    SetActive(false);
}
