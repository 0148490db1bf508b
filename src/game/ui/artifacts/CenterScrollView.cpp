/*
 * Keeps one child of a ScrollView's content centred by moving the content. Scrolling picks the
 * nearest child through chooseNearest(), and the end of a scroll glides the content until that one
 * is in the middle. These ways and Init() all end in setCentred(), which scales the children and
 * fires the event when the centred one changes.
 */
#include "game/ui/artifacts/CenterScrollView.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/animation/Tween.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "game/core/names/events/gear.h"

COMPONENT(CenterScrollView);

void CenterScrollView::onCreated() {
    view = &object().findOrAdd<ScrollView>();
    view->setMovement(ScrollView::Movement::Free);  // so that the first and the last one get there, too
    view->onScrollBegin([this] { killMoves(view->content().object()); });
    view->onScroll([this](Vec2) { chooseNearest(); });
    view->onScrollEnd([this] {
        view->stop();
        if (centred) glideTo(*centred);
    });
}

void CenterScrollView::Init(int first) {
    Layout::arrangeAll();
    // Forgotten first, so that setCentred() below rescales and fires the event even if the same
    // child is centred again.
    centred = nullptr;
    Object& content = view->content().object();
    killMoves(content);
    if (content.childCount() == 0) return;
    Object* const child = content.child(std::clamp(first, 0, content.childCount() - 1));
    content.setPosition(content.position() + wayToMiddle(*child));
    setCentred(child);
}

// Within its window, which may move meanwhile.
void CenterScrollView::glideTo(Object& child) {
    Object& content = view->content().object();
    // The way is measured in the outer space, while the tween moves the local position, so it is
    // turned into the viewport's own.
    const Vec2 way = view->viewport().object().matrix().inverse().turn(wayToMiddle(child));
    tween(content).moveLocalTo(content.localPosition() + way, ToCenterTime).ease(Ease::Out).inRealTime();
    setCentred(&child);
}

void CenterScrollView::chooseNearest() {
    Object* nearest = nullptr;
    float least = std::numeric_limits<float>::max();
    for (Object* child : view->content().object().children()) {
        // A hidden child gets the distance least, which is not below itself, so it is never
        // chosen.
        const float distance = child->isSelfActive() ? wayToMiddle(*child).length() : least;
        if (distance < least) nearest = child, least = distance;
    }
    setCentred(nearest);
}

void CenterScrollView::setCentred(Object* child) {
    if (!child || centred == child) return;
    centred = child;
    for (Object* one : view->content().object().children())
        one->setScale(one == child ? CenterScale : UnCenterScale);
    fire(events::cellCentred, child);
}

Vec2 CenterScrollView::wayToMiddle(const Object& child) const {
    const Vec2 way = view->viewport().centre() - child.find<UiRect>()->centre();
    return isVertical ? Vec2{0.0f, way.y} : Vec2{way.x, 0.0f};
}
