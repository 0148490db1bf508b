/*
 * A collider in the form of a box, 1 by 1 unless set.
 */
#pragma once
#include "engine/physics/Collider.h"

class BoxCollider final : public Collider {
public:
    FIELDS_AFTER(Collider, size)
    void setSize(Vec2 value);

private:
    Outline outline() const override;
    Vec2 size{1.0f, 1.0f};
};
