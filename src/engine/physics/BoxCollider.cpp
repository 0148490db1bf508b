/*
 * Supplies a box centred on the offset and passes each new size on through reshape.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/object/ComponentType.h"

COMPONENT(BoxCollider);

void BoxCollider::setSize(Vec2 value) {
    size = value;
    reshape();
}

Outline BoxCollider::outline() const { return Outline::box(size, offset); }
