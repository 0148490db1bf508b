#include "game/core/HandCtrl.h"

#include "engine/animation/Tween.h"
#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "game/core/PanelMng.h"
#include "game/core/names/events.h"
#include "game/core/names/panels.h"

COMPONENT(HandCtrl);

namespace {
constexpr float away = 80.0f;  // on each axis
constexpr float edge = 0.2f;   // this part of the screen has no room for the hand beside it

// From which corner it points, and how it is turned for that. Its picture points to the upper left.
struct Stance {
    Vec2 side;
    float rotation;
};
Stance stanceAt(Vec2 place) {
    const Rect screen = Input::current().screen().canvas();
    const Vec2 low = screen.at({edge, edge}), high = screen.at({1.0f - edge, 1.0f - edge});
    const bool hasRoomAtRight = place.x < (place.y > low.y ? high.x : screen.centre().x);
    if (hasRoomAtRight) return place.y > low.y ? Stance{{1, -1}, 0} : Stance{{1, 1}, 90};
    return place.y >= high.y ? Stance{{-1, -1}, -90} : Stance{{-1, 1}, 180};
}
}  // namespace

void HandCtrl::Init(UiRect& target) {
    if (handCtrlIns) destroyNow(&handCtrlIns->object());
    handCtrlIns = this;
    aim = &target;
    object().setPosition(target.centre());
    listenTo(target.object());
    listen(events::removeMapPointer, [this] { destroy(&object()); });
    point();
}

// A guide brings a hand of its own, and two fingers point nowhere.
void HandCtrl::onFrame(float) {
    if (!aim || !aim->object().isActive() || PanelMng::GetPanel(panels::guide)) destroy(&object());
}

void HandCtrl::point() {
    const Vec2 tip = object().localPosition();
    const Stance stance = stanceAt(tip);
    const Vec2 back = tip + stance.side * away;
    object().setRotation(stance.rotation);
    object().setLocalPosition(back);
    tween(object())
        .moveLocalTo(tip, 0.2f)
        .ease(Ease::In)
        .moveLocalTo(back, 0.4f)
        .ease(Ease::Out)
        .wait(0.3f)
        .loop(3)
        .inRealTime()
        .then([this] { destroy(&object()); });
}

void HandCtrl::listenTo(Object& control) {
    const auto vanish = [this](auto&&...) { destroy(&object()); };
    if (Button* const button = control.find<Button>()) {
        button->alsoOnClick({this, vanish});
    } else if (Toggle* const toggle = control.find<Toggle>()) {
        toggle->alsoOnChange({this, vanish});
    }
}
