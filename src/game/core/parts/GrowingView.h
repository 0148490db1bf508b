#pragma once
#include "engine/ui/Layout.h"

// On a scroll view: it is as high as what it shows, as long as the screen has room; only then it scrolls.
class GrowingView final : public Layout {
public:
    void visitFields(FieldVisitor& visitor) override;

private:
    void place(const std::vector<UiRect*>&, const Rect&) override {}
    Vec2 contentSize(const std::vector<UiRect*>&, float width) override;

    float leaves = 0.0f;  // units of the screen's height that belong to others
};
