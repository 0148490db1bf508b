/*
 * Supplies a circle around the offset and passes each new radius on through reshape.
 */
#include "engine/physics/CircleCollider.h"

#include "engine/object/ComponentType.h"

COMPONENT(CircleCollider);

void CircleCollider::setRadius(float value) {
    radius = value;
    reshape();
}

Outline CircleCollider::outline() const { return Outline::circle(radius, offset); }
