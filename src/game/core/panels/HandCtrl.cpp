#include "game/core/panels/HandCtrl.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/Tween.h"
#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/panels/guide.h"
#include "game/core/panels/PanelMng.h"

COMPONENT(HandCtrl);

namespace {
constexpr float nearest = 34.0f, farthest = 64.0f;  // how far it draws back, on each axis
constexpr float words = 80.0f;                      // of a wide button stand so far around its middle
constexpr float palm = 62.0f, palmSize = 100.0f;    // what the hand covers behind its fingertip

float area(const Rect& part) { return std::max(part.width(), 0.0f) * std::max(part.height(), 0.0f); }

// The words on its page, and all else there that could be meant.
std::vector<Rect> neighboursOf(const UiRect& target) {
    std::vector<Rect> found;
    const Canvas* const page = target.object().findInParents<Canvas>();
    if (!page) return found;
    for (const Text* words : page->object().findAllInChildren<Text>()) {
        const bool isSeen = words->object().isActive() && !words->text().empty();
        if (isSeen && !target.bounds().contains(words->rect().centre()))
            found.push_back(words->rect().bounds());
    }
    for (const Pressable* other : page->object().findAllInChildren<Pressable>()) {
        const Rect place = other->find<UiRect>()->bounds();
        if (!place.contains(target.centre())) found.push_back(place);
    }
    return found;
}

// From where it points, as it is seen: there it lies on the screen, and on nothing else that matters.
// `aside`: so far to that side lies its tip.
Vec2 freeSide(Vec2 place, float aside, float back, const std::vector<Rect>& neighbours) {
    const Rect screen = Input::current().screen().canvas();
    Vec2 best;
    float least = INFINITY;
    for (const Vec2 side : {Vec2{1, -1}, Vec2{1, 0}, Vec2{1, 1}, Vec2{-1, 1}, Vec2{-1, 0}, Vec2{-1, -1}}) {
        const Vec2 rest = place + Vec2{side.x * aside, 0.0f} + side * back;
        const Rect hand = Rect::around(rest + side.normalised() * palm, {palmSize, palmSize});
        float covered = area(hand) - area(hand.common(screen));
        for (const Rect& neighbour : neighbours) covered += area(hand.common(neighbour));
        if (covered < least) {
            best = side;
            least = covered;
        }
    }
    return best;
}
}  // namespace

void HandCtrl::Init(UiRect& target) {
    if (handCtrlIns) destroyNow(&handCtrlIns->object());
    handCtrlIns = this;
    aim = &target;
    listenTo(target.object());
    listen(events::removeMapPointer, [this] { destroy(&object()); });
    point();
}

// A guide brings a hand of its own, and two fingers point nowhere. Dialogs pop up, and maps are scrolled.
void HandCtrl::onFrame(float) {
    if (!aim || !aim->object().isActive() || PanelMng::GetPanel(panels::guide)) return destroy(&object());
    if (aim->centre() != aimedAt) point();
}

// Its picture points to the upper left.
void HandCtrl::point() {
    killTweens(object());
    aimedAt = aim->centre();
    object().setPosition(aimedAt);
    const Vec2 half = aim->bounds().size() / 2.0f;
    const float aside = std::max(half.x - words, 0.0f);
    const float back = std::clamp(std::min(half.x, half.y), nearest, farthest);
    const Vec2 seen = freeSide(aimedAt, aside, back, neighboursOf(*aim));
    const Vec2 side{Canvas::isMirrored() ? -seen.x : seen.x, seen.y};
    const Vec2 tip = object().localPosition() + Vec2{side.x * aside, 0.0f};
    const Vec2 rest = tip + side * back;
    object().setRotation(degrees(std::atan2(side.y, side.x)) + 45.0f);
    object().setLocalPosition(rest);
    tween(object())
        .moveLocalTo(tip, 0.14f)
        .ease(Ease::In)
        .moveLocalTo(rest, 0.26f)
        .ease(Ease::Out)
        .wait(0.5f)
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
