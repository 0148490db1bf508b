/*
 * Shows one upgrade and takes the payment for it. The facts are not kept but asked for anew at
 * each redraw and each tap, so the caller's function must stay callable as long as the dialog is
 * used. The dialog knows nothing of the thing itself: it takes the items away and leaves the next
 * level to the caller.
 */
#include "game/ui/parts/UpgradeDialog.h"

#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/player/ItemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/ui/parts/UpgradeView.h"

COMPONENT(UpgradeDialog);

void UpgradeDialog::onCreated() {
    btnUpgrade->onClick([this] { pay(); });
}

void UpgradeDialog::show(std::function<Facts()> ask, int source, std::function<void()> raise) {
    facts = std::move(ask);
    paidFor = source;
    raiseLevel = std::move(raise);
    // Comes last, since redraw calls the facts that are stored above.
    redrawWithSave(*this, &UpgradeDialog::redraw);
}

void UpgradeDialog::redraw() {
    const Facts now = facts();
    title->setText(now.title);
    frameOfThing->setPicture(AssetMng::LoadQualitySprite(now.quality));
    thing->setPicture(now.thing);
    level->setText(now.level);
    words->setText(now.words);
    upgrade->show(now.changes, now.cost);
    btnUpgrade->object().setActive(!now.cost.empty());
}

void UpgradeDialog::pay() {
    // Asked anew at the tap, so that the cost is that of the level reached by now, not of the one
    // last drawn.
    const OrderedMap<int, int> cost = ItemMng::GetSureItem(facts().cost);
    const auto isThere = [](const auto& one) { return ItemMng::CheckItem(one.first, one.second, true); };
    // All items are checked before the first is taken, so a cost of two items is never half paid.
    // It stops at the first one that is missing.
    if (!std::ranges::all_of(cost, isThere)) return;  // the player has been told
    for (const auto& [item, count] : cost) ItemMng::AddItem(item, -count, paidFor, false);
    raiseLevel();
}
