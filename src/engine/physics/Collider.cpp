#include "engine/physics/Collider.h"

#include "engine/physics/Body.h"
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
    offset = value;
    reshape();
}

void Collider::reshape() {
    if (fixture) {
        Physics::current().reshape(*this);
    } else if (isWorking()) {
        Physics::current().welcome(*this);  // it may have been left out for its size
    }
}

void Collider::onRegrouped(bool) {
    if (!fixture || object().findInParents<Body>() == carrier) return;
    Physics::current().remove(*this);
    Physics::current().welcome(*this);
}

Object* Collider::carrierObject() const {
    return carrier && &carrier->object() != &object() ? &carrier->object() : nullptr;
}
