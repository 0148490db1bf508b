/*
 * Scrolls to the button of a stage and lets the hand point at it. The button is found by its name,
 * "lv7" for stage 7, so the names in the prefab must keep to that.
 */
#include "game/ui/city/ScrollViewNevigation.h"

#include "engine/ui/ScrollView.h"
#include "game/core/panels/orders.h"
#include "game/rules/GameMng.h"

COMPONENT(ScrollViewNevigation);

void ScrollViewNevigation::Nevigate(UiRect& item) {
    if (ScrollView* const view = find<ScrollView>()) view->showPart(item);
}

void ScrollViewNevigation::ShowHandToStage(int stage) {
    Object* const button = object().descendant("lv" + std::to_string(stage));
    UiRect* const target = button ? button->find<UiRect>() : nullptr;
    if (!target) return;
    Nevigate(*target);
    GameMng::ShowHand(*target, orders::overPage);  // below all panels
}
