#pragma once
#include "engine/ui/UiPart.h"

// Shows what stands below it, sprites of the world included, only within its rectangle.
class RectMask final : public UiPart {
private:
    void onDrawBegin(DrawList& list) override;
    void onDrawEnd(DrawList& list) override;
};
