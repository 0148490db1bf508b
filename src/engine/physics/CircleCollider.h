/*
 * A collider in the form of a circle.
 */
#pragma once
#include "engine/physics/Collider.h"

class CircleCollider final : public Collider {
public:
    FIELDS_AFTER(Collider, radius)
    void setRadius(float value);
    /* Only the x scale counts: radius 0.5 at scale 2 by 3 gives 1. */
    float worldRadius() const { return radius * object().worldScale().x; }

private:
    Outline outline() const override;
    float radius = 0.5f;
};
