/*
 * Places a panel over or under a control and keeps it within the sides of the screen.
 */
#include "game/rules/parts/besideControl.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/ui/UiRect.h"

namespace {
constexpr float gap = 12.0f;
constexpr float edge = 16.0f;   // of the screen
constexpr float room = 260.0f;  // that it needs above the control
}  // namespace

void putBeside(UiRect& panel, const UiRect& control) {
    const Rect screen = Input::current().screen().canvas(), target = control.bounds();
    const bool isAbove = screen.max.y - target.max.y > room;
    // The panel hangs by the edge nearest the control, so it grows away from it.
    panel.setPivot({0.5f, isAbove ? 0.0f : 1.0f});
    // Canvas x is 0 in the middle: with max.x 540 and a panel 400 wide, 540 - 16 - 200 lets its
    // centre go 324 either way. Not below 0, since clamp needs its lower bound not above the upper
    // one.
    const float furthest = std::max(screen.max.x - edge - panel.size().x / 2.0f, 0.0f);
    panel.object().setPosition({std::clamp(target.centre().x, -furthest, furthest),
                                isAbove ? target.max.y + gap : target.min.y - gap});
}
