/*
 * Sizes a scroll view by its content, up to the room that the screen leaves.
 */
#include "game/core/parts/GrowingView.h"

#include "engine/input/Input.h"
#include "engine/ui/ScrollView.h"

COMPONENT(GrowingView);

void GrowingView::visitFields(FieldVisitor& visitor) {
    visitor.value("leaves", leaves);
    Layout::visitFields(visitor);
}

Vec2 GrowingView::contentSize(const std::vector<UiRect*>&, float) {
    ScrollView& view = object().findOrAdd<ScrollView>();
    const float wanted = view.content().preferredSize(view.content().size().x).y;
    const float room = Input::current().screen().canvasSize().y - leaves;
    // With room for 900, content of 600 gives a height of 600 without scrolling; 1200 gives 900
    // and scrolls.
    view.setDirections(false, wanted > room);
    return {0.0f, std::min(wanted, room)};
}
