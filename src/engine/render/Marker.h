#pragma once
#include "engine/render/Visual.h"

// A flat shape on the ground that warns of what is about to land there. It is one unit wide and high; scale its object.
class Marker final : public Visual {
public:
    enum class Shape { Circle, Ring, Line, Sector };

    void setShape(Shape next) { shape = next; }
    // Grows from 0 to 1 as the blow comes near: from the middle outwards, along a line from its lower end.
    void setFill(float share) { filled = share; }
    float fill() const { return filled; }
    void setAngle(float degrees) { angle = degrees; }  // how far a sector opens around its upward direction

    void visitFields(FieldVisitor& visitor) override;

private:
    void draw(DrawList& list, const Look& look, float depth) override;
    void drawRound(DrawList& list, const Look& look, float depth) const;
    void drawLine(DrawList& list, const Look& look, float depth) const;

    Shape shape = Shape::Circle;
    float filled = 0.0f;
    float angle = 60.0f;
};
