/*
 * Shows how many of an item are owned and lets the number wait for things that fly to it. of finds
 * the counter to fly to, and land holds the number back until they arrive. Changes of the save and
 * landings both end in redraw, which counts from the last shown number to the new one.
 */
#include "game/ui/parts/ItemCounter.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/player/ItemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/parts/ItemDescriptionPanelCtrl.h"

COMPONENT(ItemCounter);

namespace {
constexpr float countSeconds = 0.3f;
constexpr float landingScale = 1.2f;

int heightOf(const Object& part) {
    const Canvas* const canvas = part.findInParents<Canvas>();
    return canvas ? canvas->order() : 0;
}
}  // namespace

// Pages hide what lies below them; the layouts tell that they are such.
ItemCounter* ItemCounter::of(int item) {
    int lowest = 0;
    // Without any page this stays 0. With pages at 10 and 20, a counter at 15 is passed over, as
    // the upper page covers it.
    for (const Object* page : findAllTagged("page")) lowest = std::max(lowest, heightOf(*page));
    ItemCounter* best = nullptr;
    for (ItemCounter* one : sceneRoot().findAllInChildren<ItemCounter>()) {
        const int height = heightOf(one->object());
        if (one->item == item && height >= lowest && (!best || height > heightOf(best->object()))) best = one;
    }
    return best;
}

UiRect& ItemCounter::place() const { return icon->rect(); }

void ItemCounter::tellAll() const {
    if (ItemDescriptionPanelCtrl* const note = ItemDescriptionPanelCtrl::showBeside(*find<UiRect>()))
        note->init(item, Util::FormatPower(ItemMng::ItemCount(item)));
}

void ItemCounter::onStarted() {
    // Without a text of its own it sets no picture or tap and doesn't follow the save, but of can
    // still find it and land still makes its icon jump.
    if (!amount) return;
    find<Button>()->onClick([this] { tellAll(); });
    icon->setPicture(AssetMng::LoadItemIcon(item));
    shown = ItemMng::ItemCount(item);
    amount->setText(Util::FormatNum(shown));
    redrawWithSave(*this, &ItemCounter::redraw);
}

void ItemCounter::land(float seconds) {
    isAwaited = true;
    after(seconds, [this] {
        isAwaited = false;
        tween(icon->object())
            .scaleTo(landingScale, 0.06f)
            .scaleTo(1.0f, 0.14f)
            .ease(Ease::OutBack)
            .inRealTime();
        if (amount) redraw();
    });
}

void ItemCounter::redraw() {
    const int now = ItemMng::ItemCount(item);
    // While something is in flight, shown keeps the old number, so the whole difference is counted
    // after the landing.
    if (isAwaited || now == shown) return;
    tween(*this)
        .count(std::exchange(shown, now), now, countSeconds,
               [this](int count) { amount->setText(Util::FormatNum(count)); })
        .inRealTime();
}
