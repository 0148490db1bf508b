/*
 * Moves through a list with two card objects that take turns: cards[0] is seen, cards[1] leaves or
 * waits switched off. show must come first, as it brings the list and the fill call that every
 * turn uses. The seen item is kept by its value, not its place, so a list in a new order does not
 * change the card.
 */
#include "game/ui/shop/offers/CardSlider.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/ui/Button.h"

COMPONENT(CardSlider);

void CardSlider::onCreated() {
    btnLeft->onClick([this] { step(-1); });
    btnRight->onClick([this] { step(1); });
    cards[1]->setActive(false);
}

void CardSlider::show(std::vector<int> list, Fill call) {
    items = std::move(list);
    fill = std::move(call);
    if (items.empty()) return;
    // With 5 shown and a new list of 4 and 7, the card falls back to 4.
    if (!std::ranges::count(items, shown)) shown = items.front();
    fill(*cards[0], shown);
    showArrows();
}

int CardSlider::place() const { return static_cast<int>(std::ranges::find(items, shown) - items.begin()); }

void CardSlider::step(int by) {
    const int next = place() + by;
    if (next >= 0 && next < static_cast<int>(items.size())) turnTo(items[next]);
}

void CardSlider::turnTo(int item) {
    constexpr float width = 750.0f, seconds = 0.3f;
    // Read before shown changes, because place() looks up shown. From place 0 to 2 the new card
    // comes from the right, at +750.
    const int last = place();
    if (item == shown || !std::ranges::count(items, item)) return;
    shown = item;
    const float side = place() > last ? width : -width;
    std::swap(cards[0], cards[1]);
    Object &comes = *cards[0], &leaves = *cards[1];
    // A quick second turn may catch both cards still moving. Left alive, the earlier slide would
    // end by switching off the card that now comes in.
    killTweens(comes);
    killTweens(leaves);
    const Vec2 middle{0.0f, leaves.localPosition().y};
    comes.setActive(true);
    comes.setLocalPosition(middle + Vec2{side, 0.0f});
    fill(comes, item);
    tween(comes).moveLocalTo(middle, seconds).ease(Ease::Out);
    tween(leaves).moveLocalTo(middle - Vec2{side, 0.0f}, seconds).ease(Ease::Out).then([&leaves] {
        leaves.setActive(false);
    });
    showArrows();
}

void CardSlider::showArrows() {
    btnLeft->object().setActive(place() > 0);
    btnRight->object().setActive(place() + 1 < static_cast<int>(items.size()));
}
