#include "engine/physics/CircleCollider.h"

#include "engine/object/ComponentType.h"

COMPONENT(CircleCollider);

void CircleCollider::setRadius(float value) {
    if (!isSound(value, "radius")) return;
    radius = value;
    reshape();
}

Outline CircleCollider::outline() const { return {{offset}, 1, isSound(radius, "radius") ? radius : 0.5f}; }
