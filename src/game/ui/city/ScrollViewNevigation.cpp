#include "game/ui/city/ScrollViewNevigation.h"

#include <algorithm>

#include "engine/ui/ScrollView.h"
#include "game/core/names/events.h"
#include "game/rules/GameMng.h"

COMPONENT(ScrollViewNevigation);

void ScrollViewNevigation::onStarted() {
    listen(events::pointAtStage, [this](int stage) { ShowHandToStage(stage); });
}

void ScrollViewNevigation::Nevigate(UiRect& item) {
    ScrollView* const view = find<ScrollView>();
    if (!view) return;
    const Vec2 away = view->viewport().centre() - item.centre();
    const Vec2 hidden = view->content().size() - view->viewport().size();
    Vec2 share = view->normalizedPosition();
    // Without anything hidden there is nowhere to go.
    if (hidden.x > 0.0f) share.x = std::clamp(share.x - away.x / hidden.x, 0.0f, 1.0f);
    if (hidden.y > 0.0f) share.y = std::clamp(share.y - away.y / hidden.y, 0.0f, 1.0f);
    view->setNormalizedPosition(share);
}

void ScrollViewNevigation::ShowHandToStage(int stage) {
    Object* const button = object().descendant("lv" + std::to_string(stage));
    UiRect* const target = button ? button->find<UiRect>() : nullptr;
    if (!target) return;
    Nevigate(*target);
    GameMng::ShowHand(*target, orders::overPage);  // below all panels
}
