#pragma once
#include <vector>

#include "engine/physics/Collider.h"

// The smallest convex form around its points. It can have eight corners.
class PolygonCollider final : public Collider {
public:
    FIELDS_AFTER(Collider, points)
    void setPoints(std::vector<Vec2> value);

private:
    Outline outline() const override;
    std::vector<Vec2> points;
};
