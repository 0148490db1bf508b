#pragma once
#include <box2d/box2d.h>

#include "engine/physics/Outline.h"

class Collider;

// Between our colliders and the shapes of Box2D.

inline Vec2 fromBox(b2Vec2 vector) { return {vector.x, vector.y}; }
inline b2Vec2 toBox(Vec2 vector) { return {vector.x, vector.y}; }
inline Collider& colliderOf(b2Fixture& fixture) {
    return *reinterpret_cast<Collider*>(fixture.GetUserData().pointer);
}

// A shape that can become any outline without asking for memory.
struct ShapeRoom {
    b2CircleShape circle;
    b2PolygonShape polygon;
    b2Shape& fill(const Outline& outline, const Matrix& pose);
};

// Writes the outline, stretched and moved by the pose, into a shape of its kind.
void fillShape(b2Shape& shape, const Outline& outline, const Matrix& pose);

// The smallest circle around the middle of a shape that holds all of it.
struct Bounds {
    Vec2 centre;
    float reach = 0.0f;
};
Bounds boundsOf(const b2Shape& shape);
