/*
 * Draws the button for one price and decides what a tap on it does. The public setters store what
 * they are given and end in redraw, which picks one of three states in a fixed order: sold out,
 * closed until a time, or open with its price. A tap tests the first two again, then hands over to
 * the shop or to the stored call. Beside this runs a short wait for new taps, started when the
 * button appears, when a panel closes, after a tap and when an offer gets dearer.
 */
#include "game/ui/parts/PriceButton.h"

#include "engine/object/Object.h"
#include "engine/render/Pictures.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/colours.h"
#include "game/core/names/events/panels.h"
#include "game/core/names/items.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/counts.h"
#include "game/core/panels/secondsToSee.h"
#include "game/core/parts/buttonKinds.h"
#include "game/player/ItemMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/Countdown.h"

COMPONENT(PriceButton);

namespace {
// Gold, diamonds and stamina are counted above most panels, of all else it says first how many there are.
std::string thingsText(const Price& price, bool tellsOwned) {
    const int owned = ItemMng::ItemCount(price.id);
    // With 30 diamonds and a price of 80 this writes "80", or "30/80" if tellsOwned is set. Either
    // way it takes the colour for a lack, as 30 < 80.
    const bool isCounted =
        !tellsOwned && (price.id == items::gold || price.id == items::diamonds || price.id == items::stamina);
    const std::string text = (isCounted ? "" : Util::FormatNum(owned) + "/") + Util::FormatNum(price.count);
    return owned < price.count ? Util::GetRichText(text, colours::lack) : text;
}
}  // namespace

void PriceButton::onCreated() {
    find<Button>()->onClick([this] { tapped(); });
    listen(events::panelCloses, [this] { giveTimeToLook(); });
}

// The price shows how many things are owned, so it has to be drawn again when the save changes.
void PriceButton::onStarted() { redrawWithSave(*this, &PriceButton::redraw); }

void PriceButton::offer(const Price& next, std::function<void()> call) {
    // Only what could surprise counts as new. From 80 to 100 of the same thing the player has to
    // wait, from 80 to 60 he does not.
    const bool isNew = next.kind != price.kind || next.id != price.id || next.count > price.count;
    // Has to be read before price and take are overwritten. Without an earlier take nothing was
    // offered here to be taken, so the first offer does not count as a change from free.
    const bool wasFree = take && price.kind == Price::Free;
    price = next;
    take = std::move(call);
    // Comes after the assignment, since the wait is chosen by the price that is stored.
    if (isNew) giveTimeToLook();
    // Whoever takes what is free may not want to watch anything.
    if (wasFree && price.kind == Price::Advert) find<Button>()->wakeForNewTapsIn(secondsToSee);
    redraw();
}

// Nobody pays for what he has not seen.
void PriceButton::giveTimeToLook() {
    if (!price.isDear()) return;
    find<Button>()->wakeForNewTapsIn(price.kind == Price::Money ? secondsToSeePrice : secondsToSee);
}

void PriceButton::limit(int count) {
    left = count;
    redraw();
}

void PriceButton::closeUntil(int time) {
    opensAt = time;
    redraw();
}

void PriceButton::redraw() {
    // Unlimited is -1, so only an exact 0 is sold out. That goes before closed: a sold out button
    // shows no clock, whatever opensAt says.
    const bool isSold = left == 0, isClosed = !isSold && opensAt > TimeMng::Now();
    sold->setActive(isSold);
    for (Object* part : object().children()) {
        // The sold part and all other children take turns, so the early return below leaves
        // nothing of the price on show.
        if (part != sold) part->setActive(!isSold);
    }
    Button& button = *find<Button>();
    button.image().setEnabled(!isSold);
    if (isSold)  // also while the button is hidden
        return sold->findInChildren<Text>(true)->setText(LocalLanguage::GetTips(soldText()));
    if (isClosed) {
        write("", Assets::get<Picture>("icons/clock"));
        // The callback is redraw itself, which compares opensAt with the clock anew and goes on to
        // the price once that time is reached.
        words->object().findOrAdd<Countdown>().until(opensAt, [this] { redraw(); });
    } else {
        // A countdown from an earlier closed time lives on the same text, for instance after
        // closeUntil was called again with a time that is past. It is stopped before the price is
        // written there.
        if (Countdown* const clock = words->find<Countdown>()) clock->stop();
        showPrice();
    }
    // Closed is asked first, so that even a main or free button looks disabled while it waits.
    setKind(button, isClosed                              ? ButtonKind::disabled
                    : isMain || price.kind == Price::Free ? ButtonKind::primary
                                                          : ButtonKind::secondary);
}

int PriceButton::soldText() const {
    // The order matters: over beats everything, and a free or advert offer says that it was
    // claimed before done is looked at. So done only shows for what is paid with things or money.
    if (over > 0) return over;
    if (price.kind == Price::Free || price.kind == Price::Advert) return tips::claimed;
    return done > 0 ? done : tips::soldOut;
}

void PriceButton::showPrice() {
    switch (price.kind) {
        case Price::Free:
            return write(LocalLanguage::GetTips(tips::free));
        case Price::Things:
            return write(thingsText(price, tellsOwned), AssetMng::LoadItemIcon(price.id));
        case Price::Advert:
            // With limit(3) it says that 3 are left; unlimited is -1 and falls to the word for
            // free. Zero does not get here, as redraw has returned by then.
            return write(left > 0 ? LocalLanguage::GetTipsFormat(tips::timesLeft, left)
                                  : LocalLanguage::GetTips(tips::free),
                         Assets::get<Picture>("icons/film"));
        case Price::Money:
            return write(GameMng::IapInfo(price.id).priceString);
    }
}

void PriceButton::write(std::string_view text, const Picture* picture) {
    // Without a pill the text always has the price style. With one, only a price in things stands
    // on it, and the rest is written straight on the button with the pill hidden.
    const bool isOnPill = !pill || price.kind == Price::Things;
    if (pill) pill->object().setActive(isOnPill);
    // The size is kept over the change of style, so that the one this text already had stays.
    const float size = words->style().size;
    words->setStyle(isOnPill ? "price" : "button");
    words->setSize(size);
    words->setText(text);
    icon->object().setActive(picture);
    icon->setPicture(picture);
}

void PriceButton::tapped() {
    const auto refuse = [this] {
        if (refused) refused();
    };
    // Tested against the clock at the moment of the tap, as time may have passed since the last
    // redraw. Without onRefused the tap then simply does nothing.
    if (left == 0 || opensAt > TimeMng::Now()) return refuse();
    giveTimeToLook();  // at what it costs next
    if (price.kind == Price::Money) return take ? take() : GameMng::IapBuy(price.id);
    // This only checks; the things are taken away by take. Free and advert offers skip the check
    // and go straight to it.
    if (price.kind == Price::Things && !ItemMng::CheckItem(price.id, price.count, true)) return refuse();
    if (take) take();
}
