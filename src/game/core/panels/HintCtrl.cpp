/*
 * Shows one line of text on a banner that slides across the screen and returns to the pool. Init
 * sizes the banner, picks its height and starts a tween that moves it sideways only. The late
 * frame handles the height alone, so the banner can give way to the watched figure in the middle
 * of its slide.
 */
#include "game/core/panels/HintCtrl.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/Tween.h"
#include "engine/input/Input.h"
#include "engine/ui/Text.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"

COMPONENT(HintCtrl);

namespace {
constexpr float belowEdge = 210.0f;    // bars and buttons lie above
constexpr float belowFigure = 330.0f;  // further: between the middle and the stick
constexpr float glide = 12.0f;         // how much of the way it would go in a second
constexpr float outside = 1000.0f;     // of the widest screen
constexpr Vec2 smallest{300.0f, 80.0f}, roundText{200.0f, 20.0f};
constexpr float widestText = 500.0f;
}  // namespace

float HintCtrl::place(bool isLow) const {
    // A banner 80 high has its middle at -210 - 40 = -250, or at -580 when it is low.
    return -belowEdge - object().find<UiRect>()->size().y / 2.0f - (isLow ? belowFigure : 0.0f);
}

void HintCtrl::giveWay() {
    const std::optional<Rect> figure = Util::WatchedFigure();
    const float top = Input::current().screen().canvas().max.y;
    const auto covers = [&](bool isLow) {
        return Rect::around({0.0f, top + place(isLow)}, object().find<UiRect>()->size()).overlaps(*figure);
    };
    // The figure is tested first because covers reads it. If both places would cover it, the
    // banner stays, so it does not jump to and fro.
    if (figure && covers(isBelow) && !covers(!isBelow)) isBelow = !isBelow;
}

void HintCtrl::onLateFrame(float seconds) {
    giveWay();
    UiRect& banner = *object().find<UiRect>();
    const Vec2 now = banner.anchoredPosition();
    // The exponential makes the glide independent of the frame rate: after 1/60 s about 82% of the
    // distance is left, since exp(-0.2) is 0.82.
    banner.setAnchoredPosition({now.x, mix(place(isBelow), now.y, std::exp(-glide * seconds))});
}

void HintCtrl::Init(std::string_view textStr, float stayTime) {
    text->setText(textStr);
    const Vec2 wanted = text->preferredSize(widestText) + roundText;
    const Vec2 size{std::max(smallest.x, wanted.x), std::max(smallest.y, wanted.y)};
    UiRect& banner = object().findOrAdd<UiRect>();
    banner.setSize(size);
    // The object comes from a pool and may still hold the place of its last use.
    isBelow = false;
    giveWay();
    banner.setAnchoredPosition({outside, place(isBelow)});
    tween(banner)
        .moveLocalXTo(0.0f, moveInTime)
        .ease(Ease::Out)
        .wait(stayTime)
        .moveLocalXTo(-outside, moveOutTime)
        .ease(Ease::In)
        .inRealTime()
        .then([this] { PoolMng::Instance().Despawn(object()); });
}
