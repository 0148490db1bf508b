/*
 * Lays pages in a row and glides to one of them. InitPage sets up the scroll view once and goes to
 * page 0; after a swipe, snap picks the nearest page. Both end in SetPageIndex, which makes
 * missing pages, starts the glide and then tells of a change.
 */
#include "game/core/parts/PageView.h"

#include "engine/animation/Tween.h"
#include "engine/base/Log.h"
#include "engine/template/Template.h"
#include "engine/ui/ScrollView.h"

COMPONENT(PageView);

namespace {
constexpr float glideSeconds = 0.3f;
}

void PageView::visitFields(FieldVisitor& visitor) {
    visitor.value("defPage", defPage);
    object().findOrAdd<ScrollView>().visitFields(visitor);
}

void PageView::InitPage(int maxPageNum, CreateItemCall fillPage) {
    if (!defPage || view)
        return Log::errorOnce(name() + (view ? " has its pages already" : " has no defPage"));
    pageCount = maxPageNum;
    fill = std::move(fillPage);
    view = &object().findOrAdd<ScrollView>();
    view->setDirections(true, false);
    view->setMovement(ScrollView::Movement::Clamped);
    // A glide still running would pull against the finger.
    view->onScrollBegin([this] { killMoves(content->object()); });
    view->onScrollEnd([this] { snap(); });
    content = &view->content();
    content->setAnchors({0.0f, 0.0f}, {0.0f, 1.0f});
    content->setPivot({0.0f, 0.5f});
    content->setSizeDelta({static_cast<float>(pageCount) * rect().size().x, 0.0f});
    content->setAnchoredPosition({});
    SetPageIndex(0);
}

void PageView::SetPageIndex(int index) {
    if (index < 0 || index >= pageCount) return;
    // current starts at -1, so page 0 counts as new in InitPage; a swipe too short to leave its
    // page glides back without a call.
    const bool isNew = std::exchange(current, index) != index;
    makePagesTo(index + 1);
    killMoves(content->object());
    const Vec2 place{static_cast<float>(-index) * rect().size().x, 0.0f};
    tween(*content).moveAnchoredTo(place, glideSeconds).ease(Ease::Out).inRealTime();
    if (isNew) changed.call(index);
}

void PageView::makePagesTo(int index) {
    // Pages are made in order without gaps: a jump from 0 to 3 makes 2, 3 and 4 at once.
    for (; made <= index && made < pageCount; ++made) {
        Object& page = defPage->create(&content->object());
        UiRect& place = page.findOrAdd<UiRect>();
        place.setAnchor({0.0f, 0.5f});
        place.setAnchoredPosition({(static_cast<float>(made) + place.pivot().x) * rect().size().x, 0.0f});
        fill(page, made);
    }
}

void PageView::snap() {
    view->stop();
    // With pages 640 wide, -900 gives 1.4 and so page 1.
    SetPageIndex(static_cast<int>(std::lround(-content->anchoredPosition().x / rect().size().x)));
}
