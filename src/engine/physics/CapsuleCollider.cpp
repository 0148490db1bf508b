/*
 * A capsule around the offset: size 1 by 3 gives tips 1.5 above and below it and radius 0.5.
 */
#include "engine/physics/CapsuleCollider.h"

#include "engine/object/ComponentType.h"

COMPONENT(CapsuleCollider);

void CapsuleCollider::setSize(Vec2 value) {
    size = value;
    reshape();
}

Outline CapsuleCollider::outline() const { return Outline::capsule(size, offset); }
