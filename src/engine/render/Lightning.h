#pragma once
#include <vector>

#include "engine/render/Visual.h"

// A jagged flash that jumps from point to point, in the object's own space. It has another shape in every
// blink.
class Lightning final : public Visual {
public:
    void setPoints(std::vector<Vec2> places) { points = std::move(places); }

    void visitFields(FieldVisitor& visitor) override;

private:
    void draw(DrawList& list, const Look& look, float depth) override;
    void bend();

    std::vector<Vec2> points;
    float width = 1.0f;             // of its light, against that of a thin one
    std::vector<Vec2> path, sides;  // of this frame, in the world
};
