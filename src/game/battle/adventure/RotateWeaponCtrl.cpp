/*
 * Turns a weapon around the creature it hangs beneath and handles what it touches. Init sets
 * direction and speed, while the owner is looked up once at the start.
 */
#include "game/battle/adventure/RotateWeaponCtrl.h"

#include <cmath>

#include "engine/base/Log.h"
#include "engine/physics/Collider.h"
#include "game/battle/BaseGameCtrl.h"

COMPONENT(RotateWeaponCtrl);

namespace {
constexpr float damage = 10.0f;
}

void RotateWeaponCtrl::Init(bool isClockWise, int degreesAStep) {
    clockWise = isClockWise;
    speed = static_cast<float>(degreesAStep);
}

void RotateWeaponCtrl::onStarted() { parentCtrl = object().findInParents<creatureCtrl>(); }

void RotateWeaponCtrl::onPhysicsStep(float) {
    if (!BaseGameCtrl::isPlaying() || !parentCtrl) return;
    // Clockwise is a falling angle; fmod keeps it from growing without end.
    object().setRotation(std::fmod(object().rotation() + (clockWise ? -speed : speed), 360.0f));
    setPosition(parentCtrl->getCenterPos());
}

void RotateWeaponCtrl::onTriggerEnter(Collider& other) {
    // A creature takes the damage and ends the matter; weapons are considered only where there is
    // none.
    if (creatureCtrl* const creature = other.findOwner<creatureCtrl>()) return creature->addHp(-damage);
    RotateWeaponCtrl* const weapon = other.findOwner<RotateWeaponCtrl>();
    // Both are told of it; one of them turns both.
    if (!weapon || id() > weapon->id()) return;
    Log::info("武器碰撞");
    // Opposite directions are left as they are.
    if (weapon->clockWise != clockWise) return;
    ReverseRotate();
    weapon->ReverseRotate();
}
