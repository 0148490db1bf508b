#pragma once
#include <span>

#include "engine/object/Component.h"
#include "engine/object/Object.h"
#include "engine/render/DrawList.h"

// A hole that sprites are seen through, see Visual::showOnlyInside. It is not seen itself.
class SpriteMask final : public Component {
public:
    void setSize(Vec2 size) { extent = size; }
    std::span<const Vec2> clip(DrawList& list) const;

    void visitFields(FieldVisitor& visitor) override;

private:
    Vec2 extent{1.0f, 1.0f};
    bool isRound = false;
};
