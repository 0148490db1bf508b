#pragma once
#include "engine/object/Component.h"

class b2Body;

enum class BodyKind {
    Dynamic,    // pushes and is pushed
    Kinematic,  // moves with its velocity, whatever stands in the way
    Static,
};

// Lets the simulation move its object, and all colliders at and below it with it. Setting the object's
// position moves the body there, too.
class Body final : public Component {
public:
    FIELDS(kind, mass, gravity, simulated, turns)

    void setMass(float value);  // stays the same whatever colliders come and go

    Vec2 velocity() const;
    void setVelocity(Vec2 value);
    // For one step. Does nothing while play is stopped.
    void addForce(Vec2 force);
    void addImpulse(Vec2 impulse);

    // Switched off it neither moves nor meets anybody, and keeps its velocity for later.
    bool isSimulated() const { return simulated; }
    void setSimulated(bool isOn);
    static void setSimulatedBelow(Object& top, bool isOn);

private:
    friend class Simulation;

    void onEnabled() override;
    void onDisabled() override;
    float soundMass() const;
    bool isSound(Vec2 value, const char* what) const;

    BodyKind kind = BodyKind::Dynamic;
    float mass = 1.0f;
    float gravity = 0.0f;  // a share of the world's
    bool simulated = true;
    bool turns = false;  // whether pushes may turn it
    Vec2 keptVelocity;   // while it is not simulated
    b2Body* body = nullptr;
};
