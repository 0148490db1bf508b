#include "engine/physics/Collider.h"

#include <cmath>

#include "engine/base/Log.h"
#include "engine/physics/Physics.h"

void Collider::onEnabled() { Physics::current().welcome(*this); }
void Collider::onDisabled() { Physics::current().remove(*this); }

void Collider::setTrigger(bool isOn) {
    if (trigger == isOn) return;
    if (isWorking()) Physics::current().remove(*this);  // it is left as the one and met as the other
    trigger = isOn;
    if (isWorking()) Physics::current().welcome(*this);
}

void Collider::setOffset(Vec2 value) {
    if (!value.isFinite()) return Log::errorOnce(name() + ": a collider's offset is no number");
    offset = value;
    reshape();
}

void Collider::reshape() {
    if (fixture) Physics::current().reshape(*this);
}

bool Collider::isSound(float size, const char* what) const {
    if (std::isfinite(size) && size > 0.0f) return true;
    Log::errorOnce(name() + ": a collider can't have the " + what + " " + std::to_string(size));
    return false;
}
