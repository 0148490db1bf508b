#pragma once
#include "engine/ui/Layout.h"

// The upper half of a page, on whose lower edge everything stands. On a low screen all of it gets smaller,
// until it fits below the upper bar.
class FittingRoom final : public Layout {
private:
    void place(const std::vector<UiRect*>&, const Rect&) override;
    Vec2 contentSize(const std::vector<UiRect*>&, float) override { return {}; }
};
