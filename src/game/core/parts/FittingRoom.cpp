/*
 * Shrinks the upper half of a page on low screens so that it still fits between paper and upper
 * bar.
 */
#include "game/core/parts/FittingRoom.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/object/Object.h"

COMPONENT(FittingRoom);

void FittingRoom::visitFields(FieldVisitor& visitor) {
    visitor.value("paper", paper);
    Layout::visitFields(visitor);
}

void FittingRoom::place(const std::vector<UiRect*>&, const Rect&) {
    constexpr float upperBar = 97.0f, usualHeight = 667.0f;  // of half a screen
    const Vec2 screen = Input::current().screen().canvasSize();
    const float height = screen.y / 2.0f;
    // With paper = 70 and half a screen of 517, this is 350 / 500 = 0.7; higher screens stop at 1.
    const float scale = std::min((height - upperBar - paper) / (usualHeight - upperBar - paper), 1.0f);
    object().setScale(scale);
    // Divided by the scale, so that it still fills the screen's width once scaled.
    rect().setSize(Vec2{screen.x, height} / scale);
    // Keeps the paper's edge in place: 21 up plus 70 * 0.7 = 49 makes 70 again.
    rect().setAnchoredPosition({0.0f, paper * (1.0f - scale)});
}
