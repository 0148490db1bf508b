#include "engine/physics/Collider.h"

#include "engine/physics/Body.h"
#include "engine/physics/Simulation.h"

void Collider::onEnabled() { Simulation::current().add(*this); }
void Collider::onDisabled() { Simulation::current().remove(*this); }

void Collider::setTrigger(bool isOn) {
    if (trigger == isOn) return;
    if (isWorking()) Simulation::current().remove(*this);  // it is left as the one and met as the other
    trigger = isOn;
    if (isWorking()) Simulation::current().add(*this);
}

void Collider::reshape() {
    if (fixture) {
        Simulation::current().reshape(*this);
    } else if (isWorking()) {
        Simulation::current().add(*this);  // it may have been left out for its size
    }
}

void Collider::onRegrouped(bool) {
    if (!fixture || object().findInParents<Body>() == carrier) return;
    Simulation::current().remove(*this);
    Simulation::current().add(*this);
}

Object* Collider::carrierObject() const {
    return carrier && &carrier->object() != &object() ? &carrier->object() : nullptr;
}
