#pragma once
#include "engine/ui/Layout.h"

// The upper half of a page, where things stand above the paper. On a low screen all of them get smaller,
// until they fit below the upper bar.
class FittingRoom final : public Layout {
public:
    void visitFields(FieldVisitor& visitor) override;

private:
    void place(const std::vector<UiRect*>&, const Rect&) override;
    Vec2 contentSize(const std::vector<UiRect*>&, float) override { return {}; }

    float paper = 0.0f;  // where it begins, seen from the middle of the screen
};
