#pragma once
#include <algorithm>
#include <array>

#include "engine/base/Vec2.h"

// The form of a collider in its object's own space. One point is the middle of a circle, two are the tips of
// a capsule, more are the corners of a convex polygon.
struct Outline {
    static constexpr int most = 8;
    std::array<Vec2, most> points;
    int count = 0;
    float radius = 0.0f;

    // Finite and with an area.
    bool isSound() const;

    static Outline circle(float radius, Vec2 centre = {}) { return {{centre}, 1, radius}; }
    static Outline box(Vec2 size, Vec2 centre = {}) {
        const Vec2 corner = size / 2.0f, other{-corner.x, corner.y};
        return {{centre - corner, centre - other, centre + corner, centre + other}, 4, 0.0f};
    }
    // As long as the longer side, as wide as the other.
    static Outline capsule(Vec2 size, Vec2 centre = {}) {
        const Vec2 tip = size.x > size.y ? Vec2{size.x / 2.0f, 0.0f} : Vec2{0.0f, size.y / 2.0f};
        return {{centre - tip, centre + tip}, 2, std::min(size.x, size.y) / 2.0f};
    }
};
