#pragma once
#include <array>

#include "engine/base/Vec2.h"

// The form of a collider in its object's own space. One point is the middle of a circle, two are the tips of a capsule,
// more are the corners of a convex polygon, counter-clockwise.
struct Outline {
    static constexpr int most = 8;
    std::array<Vec2, most> points;
    int count = 0;
    float radius = 0.0f;
};
