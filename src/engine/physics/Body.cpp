/*
 * Holds a body's settings and passes changes on to the simulation. A force becomes an impulse and
 * an impulse a change of velocity, so both end in setVelocity, which drops values that are not
 * finite. While there is no Box2D body, velocities are written to and read from keptVelocity
 * instead.
 */
#include "engine/physics/Body.h"

#include "engine/base/Log.h"
#include "engine/object/ComponentType.h"
#include "engine/object/World.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Simulation.h"
#include "engine/physics/shapes.h"

COMPONENT(Body);

void Body::onEnabled() {
    if (simulated) Simulation::current().add(*this);
}

void Body::onDisabled() {
    Simulation::current().remove(*this);
    keptVelocity = {};  // the next life begins at rest
}

void Body::setSimulated(bool isOn) {
    if (simulated == isOn) return;
    simulated = isOn;
    // A component that isn't working only notes the switch; onEnabled reads it later.
    if (!isWorking()) return;
    isOn ? Simulation::current().add(*this) : Simulation::current().remove(*this);
}

void Body::setSimulatedBelow(Object& top, bool isOn) {
    if (Body* const body = top.find<Body>()) body->setSimulated(isOn);
    for (Object* part : top.children()) setSimulatedBelow(*part, isOn);
}

void Body::setMass(float value) {
    mass = value;
    if (body) Simulation::current().refresh(*this);
}

Vec2 Body::velocity() const { return body ? fromBox(body->GetLinearVelocity()) : keptVelocity; }

void Body::setVelocity(Vec2 value) {
    if (!isSound(value, "velocity") || kind == BodyKind::Static) return;
    if (body) {
        body->SetLinearVelocity(toBox(value));
    } else {
        keptVelocity = value;
    }
}

void Body::addForce(Vec2 force) {
    // A force of 100 over a step of 0.02 seconds is an impulse of 2, which adds 1 to the velocity
    // at mass 2.
    if (Physics::current().isPlaying()) addImpulse(force * World::stepSeconds);
}

void Body::addImpulse(Vec2 impulse) {
    if (kind == BodyKind::Dynamic) setVelocity(velocity() + impulse / soundMass());
}

float Body::soundMass() const {
    // A mass that is zero, negative or not finite counts as 1, so addImpulse never divides by
    // zero.
    if (std::isfinite(mass) && mass > 0.0f) return mass;
    Log::errorOnce(name() + ": a body can't have the mass " + std::to_string(mass));
    return 1.0f;
}

// One number that is none would reach a whole crowd within a few steps.
bool Body::isSound(Vec2 value, const char* what) const {
    if (value.isFinite()) return true;
    Log::errorOnce(name() + ": a body's " + what + " is no number");
    return false;
}
