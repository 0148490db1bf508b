#pragma once
#include "engine/render/Visual.h"

// A picture in the world, 100 pixels a unit, with its pivot on the object's place.
class Sprite final : public Visual {
public:
    const Picture* picture() const { return shown; }
    void setPicture(const Picture* picture) { shown = picture; }
    void setPicture(Name path);  // see Pictures::use
    // In units, before the object's scale. Zero: that of the picture.
    void setSize(Vec2 size) { ownSize = size; }
    Rect area() const;  // in the object's own space

    void visitFields(FieldVisitor& visitor) override;

private:
    void draw(DrawList& list, const Look& look, float depth) override;

    const Picture* shown = nullptr;
    Vec2 ownSize;
    bool flipX = false, flipY = false;
};
