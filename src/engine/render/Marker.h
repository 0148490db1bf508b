#pragma once
#include <array>

#include "engine/render/Visual.h"

// A flat shape on the ground that warns of what will land there. One unit wide and high: scale its object.
class Marker final : public Visual {
public:
    enum class Shape { Circle, Ring, Line, Sector };

    // Grows from 0 to 1 as the blow comes near: from the middle outwards, along a line from its lower end.
    void setFill(float share) { filled = share; }
    float fill() const { return filled; }

    void visitFields(FieldVisitor& visitor) override;

private:
    static constexpr int most = 160;
    struct Outline {  // convex, in the world
        std::array<Vec2, most> points;
        int count = 0;
    };

    Outline outline(float grown) const;
    void draw(DrawList& list, const Look& look, float depth) override;

    Shape shape = Shape::Circle;
    float filled = 0.0f;
    float angle = 60.0f;  // that a sector opens around its upward direction, up to 180
};
