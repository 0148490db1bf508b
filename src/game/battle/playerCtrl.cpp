#include "game/battle/playerCtrl.h"

#include "engine/physics/Body.h"
#include "engine/render/Camera.h"
#include "engine/ui/Joystick.h"
#include "game/battle/BaseGameCtrl.h"

COMPONENT(playerCtrl);

void playerCtrl::onCreated() {
    Instance = this;
    creatureCtrl::onCreated();
    offset = {0.0f, 0.5f};
}

void playerCtrl::onEnabled() { creatureCtrl::onEnabled(); }

void playerCtrl::onStarted() {
    joystick = findInScene<Joystick>();
    if (Camera* const camera = Camera::main()) camera->follow(&object());
}

void playerCtrl::onPhysicsStep(float) {
    if (!BaseGameCtrl::isPlaying) return;
    mRig->setVelocity(steer() * 3.0f);
}

Vec2 playerCtrl::steer() { return joystick ? joystick->direction() : Vec2{}; }

void playerCtrl::onDestroyed() {}
