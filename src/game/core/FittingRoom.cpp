/*
 * Scales its own object by the height of the screen, and leaves the children that place receives
 * as they are.
 */
#include "game/core/FittingRoom.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/object/Object.h"

COMPONENT(FittingRoom);

void FittingRoom::place(const std::vector<UiRect*>&, const Rect&) {
    constexpr float upperBar = 97.0f, usual = 570.0f;  // between that and the paper
    const Vec2 screen = Input::current().screen().canvasSize();
    const float height = screen.y / 2.0f, scale = std::min((height - upperBar) / usual, 1.0f);
    object().setScale(scale);
    // On a canvas 1200 high, the scale is (600 - 97) / 570, about 0.88. Dividing by it makes up
    // for the shrinking, so the room still spans the full width and half the height.
    rect().setSize(Vec2{screen.x, height} / scale);
}
