#include "engine/object/Object.h"
#include "engine/ui/Layout.h"

// Shows its one part smaller where the screen has no room for it.
class ShrinkToFit final : public Layout {
private:
    void place(const std::vector<UiRect*>& parts, const Rect& space) override {
        if (parts.empty()) return;
        const Vec2 room = space.size(), wanted = parts.front()->size();
        parts.front()->object().setScale(std::min({1.0f, room.x / wanted.x, room.y / wanted.y}));
    }
    Vec2 contentSize(const std::vector<UiRect*>&, float) override { return {}; }
};
COMPONENT(ShrinkToFit);
