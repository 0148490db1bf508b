/*
 * Shows one thing with its level, words, changes and price, and sells its next level on a tap.
 * Both kinds of show() end in the same two callbacks: `facts` tells how things stand at the
 * moment, `buyLevel` tries to buy. redraw() takes everything from fresh facts, so the dialog keeps
 * no copy of the thing's state. A tap goes through raise(), where only a purchase that succeeded
 * brings the sound and the flash.
 */
#include "game/ui/parts/growth/UpgradeDialog.h"

#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/common.h"
#include "game/core/panels/secondsToSee.h"
#include "game/player/ItemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/ui/parts/Price.h"
#include "game/ui/parts/growth/UpgradeView.h"
#include "game/ui/parts/moves.h"

COMPONENT(UpgradeDialog);

void UpgradeDialog::onCreated() {
    btnUpgrade->onClick([this] { raise(); });
}

void UpgradeDialog::show(std::function<Facts()> ask, int source, std::function<void()> give) {
    // The price is asked for anew at each tap, as it may differ from level to level; nothing is
    // given unless it was paid.
    show(ask, [ask, source, give] {
        const bool isPaid = ItemMng::pay(ask().cost, source);
        if (isPaid) give();
        return isPaid;
    });
}

void UpgradeDialog::show(std::function<Facts()> ask, std::function<bool()> buy) {
    facts = std::move(ask);
    buyLevel = std::move(buy);
    // This asks `facts`, which therefore has to be set by now.
    giveTimeToLook();
    redrawWithSave(*this, &UpgradeDialog::redraw);
}

void UpgradeDialog::redraw() {
    const Facts now = facts();
    const bool isHighest = now.cost.empty();
    title->setText(now.title);
    frameOfThing->setPicture(AssetMng::LoadQualitySprite(now.quality));
    thing->setPicture(now.thing);
    level->setText(now.level);
    // With no words and "Burns longer" as nextWords, that text moves up into `words`, and the row
    // of the next level stays hidden below, so it is not said twice.
    const bool isNew = now.words.empty();  // then what it will do stands in their place
    words->setText(isNew ? now.nextWords : now.words);
    next->setText(now.nextTitle);
    next->object().setActive(!isHighest);
    nextWords->setText(isHighest ? LocalLanguage::GetTips(tips::highestLevel) : now.nextWords);
    // Where numbers tell what changes, they say so, too.
    next->object().parent()->setActive(isHighest ? now.changes.empty() : !isNew && !now.nextWords.empty());
    upgrade->show(now.changes, now.cost);
    upgrade->object().setActive(!now.changes.empty() || !isHighest);
    btnUpgrade->object().setActive(!isHighest);
    btnGood->object().setActive(isHighest);
    const bool isOpen = now.missing.empty();
    missing->object().parent()->setActive(!isOpen);
    missing->setText(now.missing);
    upgradeText->setText(LocalLanguage::GetTips(isOpen ? tips::upgrade : tips::showMe));
    // While something is missing the button stays lit whatever the price, since a tap then leads
    // there.
    btnUpgrade->setGrey(isOpen && !ItemMng::canPay(now.cost));  // a tap says what is short
}

// Nobody pays dearly for a level that he has not seen.
void UpgradeDialog::giveTimeToLook() {
    const bool isDear = std::ranges::any_of(ItemMng::GetSureItem(facts().cost), [](const auto& item) {
        return Price::things(item.first, item.second).isDear();
    });
    if (isDear) btnUpgrade->wakeForNewTapsIn(secondsToSee);
}

void UpgradeDialog::raise() {
    if (!buyLevel()) return;
    // The facts are asked for again here: the level now on offer may be dear even if the last one
    // was not.
    giveTimeToLook();
    SoundManager::Instance().PlaySound(sounds::upgraded);
    moves::upgraded(frameOfThing->object());
}
