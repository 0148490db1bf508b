/*
 * Sells the parcels of one kind through two buttons. Refresh decides what they do: the first gives
 * a waiting present, else a parcel for an advert, else the usual deal; the second has the usual
 * deal where adverts take up the first, and the great deal otherwise. Whichever way is taken, a
 * call to parcels returns the things drawn, and show() opens the effect panel with them. Deals in
 * diamonds ask for a confirmation first.
 */
#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/EventRecord.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/adverts.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/tips/draws.h"
#include "game/core/names/tips/phrases.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/offers/parcels.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/guide/findControl.h"
#include "game/ui/guide/followWay.h"
#include "game/ui/parts/PriceButton.h"

// The parcels of one kind: what is promised, what may be in them, and two ways to get some.
class GashaponBagCtrl : public Component {
public:
    FIELDS(kind, title, desText, btnBuyOne, btnBuyTen, countOne, countTen, btnPreview, skipAniToggle, isShut,
           opensWith)

private:
    void onCreated() override;
    void onStarted() override;
    void onEnabled() override;
    void pointOnce();
    void Refresh();
    void offerAdvert();
    void offer(PriceButton& button, Text& count, const parcels::Deal& deal);
    void DoBuy(const parcels::Deal& deal);
    void openPresent();
    void BuyOne();
    // The cast checks nothing, so the field must hold a real kind.
    parcels::Kind own() const { return static_cast<parcels::Kind>(kind); }

    int kind = 0;  // one of parcels::Kind
    Text* title = nullptr;
    Text* desText = nullptr;  // how long the next good thing may take
    PriceButton* btnBuyOne = nullptr;
    PriceButton* btnBuyTen = nullptr;
    Text* countOne = nullptr;
    Text* countTen = nullptr;
    Button* btnPreview = nullptr;
    Toggle* skipAniToggle = nullptr;
    Object* isShut = nullptr;  // in place of the buttons
    Text* opensWith = nullptr;
};
COMPONENT(GashaponBagCtrl);

namespace {
// Under these names others know them: who counts presses, who shows adverts, and what the device remembers.
struct Names {
    std::string_view press, advert, skips;
};
// The row is found with kind - 1, so the rows must keep the order of parcels::Kind. The field's
// default of 0 would point before the first row; kind therefore has to be set before onCreated
// runs.
constexpr Names names[]{{"超级装备", "", "isSkipEquipLimit"},
                        {"普通扭蛋", adverts::normalDraw, "isSkipEquipNormal"},
                        {"黄金扭蛋", adverts::goldDraw, "isSkipEquipGold"},
                        {"宝石扭蛋", "", "isSkipGem"}};

// Velvet tells only ten from one. For the other kinds, payment in anything but diamonds gives one
// name whatever the count, and with diamonds only a Jewel deal of other than ten is named as a
// single one. These names go out with the tracked event, so a changed name would be counted as
// another button.
std::string nameOf(parcels::Kind kind, const parcels::Deal& deal) {
    const std::string press(names[kind - 1].press);
    const bool isTen = deal.count == 10;
    if (kind == parcels::Velvet) return press + (isTen ? "十抽" : "单抽");
    if (deal.item != items::diamonds) return press + "券多抽";
    return press + (kind == parcels::Jewel && !isTen ? "钻石单抽" : "钻石十抽");
}

bool skips(parcels::Kind kind) { return KeyValueStore::instance().number(names[kind - 1].skips) > 0; }

void show(parcels::Kind kind, const std::vector<std::string>& things, bool mayOffer) {
    // An empty list opens nothing, so a purchase that brought no things ends without the effect.
    if (!things.empty()) open(panels::drawEffect, kind, things, skips(kind), mayOffer);
}
}  // namespace

void GashaponBagCtrl::onCreated() {
    btnPreview->onClick([this] {
        kind == parcels::Jewel ? open(panels::drawChances) : open(panels::limitedDrawPreview, kind);
    });
    // The stored choice is set quietly and before onChange is attached, so that showing it isn't
    // taken for a tap and written back.
    skipAniToggle->setOnQuietly(skips(own()));
    skipAniToggle->onChange(
        [this](bool isOn) { KeyValueStore::instance().set(names[kind - 1].skips, isOn ? 1 : 0); });
}

void GashaponBagCtrl::onStarted() {
    redrawWithSave(*this, &GashaponBagCtrl::Refresh);
    // The guide can open the present through these events without a press on the button. Only the
    // kind that is meant listens, as other kinds run this same code.
    if (kind == parcels::Gold) listen(events::guideDrawsGold, [this] { openPresent(); });
    if (kind == parcels::Jewel) listen(events::guideDrawsGem, [this] { openPresent(); });
}

void GashaponBagCtrl::onEnabled() {
    constexpr float untilStill = 0.4f;  // while the page comes in
    // The finger is to point at a button that no longer moves.
    if (kind == parcels::Gold) after(untilStill, [this] { pointOnce(); });
}

// Whoever has tickets for several learns that one press opens them all, once he knows what a parcel is.
void GashaponBagCtrl::pointOnce() {
    constexpr int severalExplained = 5;  // follows the present
    // One reason is enough to stay silent: a guide is running, a hand is out already, the present
    // is still unopened, the usual deal has fewer than 2 parcels, the step is 5 or more, or the
    // button isn't free.
    if (GuideMng::IsGuiding || isHandOut() || parcels::isPresent(own()) ||
        parcels::usualDeal(own()).count < 2 ||
        SettingMng::Get(settings::goldDrawGuideStep) >= severalExplained || !isFree(btnBuyTen->object()))
        return;
    // Written before the finger appears, so the next time the page is enabled the test above
    // already ends it, whether or not the player followed the finger.
    SettingMng::Set(settings::goldDrawGuideStep, severalExplained);
    open(panels::finger, btnBuyTen->find<Button>());
}

void GashaponBagCtrl::Refresh() {
    // Only Jewel can be shut. The rest of the method still runs then, but its buttons are hidden
    // and isShut stands in their place.
    const bool isOpen = kind != parcels::Jewel || UnlockFuncMng::isOpen(UnlockFuncIdx::Gem);
    for (PriceButton* button : {btnBuyOne, btnBuyTen}) button->object().setActive(isOpen);
    isShut->setActive(!isOpen);
    if (!isOpen) opensWith->setText(UnlockFuncMng::whatOpens(UnlockFuncIdx::Gem));
    desText->setText(parcels::promiseText(own()));
    const bool hasAdverts = parcels::comesWithAdverts(own());
    // Where adverts are offered they need the first button, so the usual deal moves to the second
    // and the great deal isn't shown.
    offer(*btnBuyTen, *countTen, hasAdverts ? parcels::usualDeal(own()) : parcels::greatDeal(own()));
    // A present goes before adverts and deals, so the first button is free until it has been
    // opened.
    if (parcels::isPresent(own())) {
        countOne->setText(LocalLanguage::GetTipsFormat(tips::draw, 1));
        btnBuyOne->offer(Price::free(), [this] { openPresent(); });
    } else if (hasAdverts) {
        offerAdvert();
    } else {
        offer(*btnBuyOne, *countOne, parcels::usualDeal(own()));
    }
}

void GashaponBagCtrl::offerAdvert() {
    const int left = parcels::advertsLeft(own());
    countOne->setText(LocalLanguage::GetTipsFormat(tips::draw, 1));
    btnBuyOne->offer(Price::advert(), [this] { BuyOne(); });
    // With 3 adverts left the limit is 3 and nothing is closed. With none left the limit is still
    // 1, and the closing until the next day is what holds the player back.
    btnBuyOne->limit(std::max(left, 1));
    btnBuyOne->closeUntil(left > 0 ? 0 : TimeMng::NextDay());
}

void GashaponBagCtrl::offer(PriceButton& button, Text& count, const parcels::Deal& deal) {
    count.setText(LocalLanguage::GetTipsFormat(tips::draw, deal.count));
    // The deal is copied, as the one passed in may be gone at the press. The text is held by
    // reference: it belongs to the panel and is read only when the question is asked.
    button.offer(Price::things(deal.item, deal.price), [this, deal, &count] {
        // Tickets are spent at once; only diamonds take the way through the question below.
        if (deal.item != items::diamonds) return DoBuy(deal);
        // So much never goes by a stray tap.
        open(panels::spending, LocalLanguage::GetTipsFormat(tips::valueOf, title->text(), count.text()),
             rewards::text(deal.item, deal.price), {this, [this, deal] { DoBuy(deal); }});
    });
}

void GashaponBagCtrl::DoBuy(const parcels::Deal& deal) {
    // Tracked before the purchase, so it counts presses that went through to buying, even if no
    // things come back.
    EventRecord::TrackEvent("button_click", "name", nameOf(own(), deal), "count", std::to_string(deal.count));
    show(own(), parcels::buy(own(), deal), true);
}

// The last argument differs from the other two ways: the effect panel is told not to offer more
// after a present.
void GashaponBagCtrl::openPresent() { show(own(), parcels::openPresent(own()), false); }

// Whoever has watched it gets the parcel, wherever he is by then.
void GashaponBagCtrl::BuyOne() {
    // The kind is copied at the press, so the callback needs nothing of this page when the advert
    // ends.
    GameMng::WatchAds({noOwner, [kind = own()] { show(kind, parcels::openForAdvert(kind), true); }},
                      names[kind - 1].advert, false, true);
}
