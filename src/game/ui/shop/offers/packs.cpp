/*
 * Fills three displays of packs: those tied to stages, the three crowns and the newcomer's packs.
 * Each looks its offers up by number and hands pictures, names, rewards and prices to shared cards
 * and sliders. The stage and newcomer packs are drawn through redrawWithSave, while the crowns are
 * laid out once and afterwards only turned when something is bought.
 */
#include "engine/render/Pictures.h"
#include "engine/template/Assets.h"
#include "engine/ui/Image.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/AssetMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/offers.h"
#include "game/core/names/icons.h"
#include "game/core/names/offers.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/tips/offers.h"
#include "game/core/names/tips/payments.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/stagePacks.h"
#include "game/rules/stages.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/offers/OfferCard.h"
#include "game/ui/shop/offers/CardSlider.h"
#include "game/ui/shop/offers/ProfitCardCtrl.h"
#include "game/ui/shop/offers/offerPicture.h"

// What a boss has left behind.
class GiftBagItemCtrl : public Component {
public:
    FIELDS(card, boss)
    void init(int stage);

private:
    OfferCard* card = nullptr;
    Image* boss = nullptr;
};
COMPONENT(GiftBagItemCtrl);

void GiftBagItemCtrl::init(int stage) {
    // The stage leads to its row, and the row's IapId to the offer. If either is missing, the card
    // is left as it was.
    const StageTable* const look = stagePacks::lookOf(stage);
    const IapTable* const offer = look ? ExcelDB::Instance().IapTable(look->IapId) : nullptr;
    if (!offer) return;
    card->show({Assets::get<Picture>("Ui/Sprites/Icon/Item/tailors-trunk"), GameMng::GetIapName(offer->Id),
                LocalLanguage::GetTipsFormat(
                    stagePacks::hasOneLike(stage) ? tips::moreLuggage : tips::luggage, stages::name(*look)),
                offer->Item});
    // The stage is captured by value, since init is over when the button is pressed.
    // stagePacks::buy is given the stage and not the offer, so it knows which stage's pack is
    // meant.
    card->button().offer(Price::money(offer->Id), [stage] { stagePacks::buy(stage); });
    card->behind().setColor(stagePacks::colourOf(*look));
    boss->setPicture(AssetMng::LoadIcon(std::to_string(look->ShowBoss), icons::stageBoss));
}

// All of them that are still to be had.
class GiftBagCtrl : public Component {
public:
    FIELDS(packs)

private:
    void onStarted() override { redrawWithSave(*this, &GiftBagCtrl::redraw); }
    void redraw() {
        const std::vector<int> stages = stagePacks::onSale();
        // With nothing on sale the whole slider is hidden, and show then receives an empty list.
        packs->object().setActive(!stages.empty());
        packs->show(stages, [](Object& card, int stage) { card.find<GiftBagItemCtrl>()->init(stage); });
    }

    CardSlider* packs = nullptr;
};
COMPONENT(GiftBagCtrl);

// The three crowns, from the first that the player does not have.
class CrownsView : public Component {
public:
    FIELDS(crowns)

private:
    void onStarted() override;
    static int firstMissing();

    CardSlider* crowns = nullptr;
};
COMPONENT(CrownsView);

void CrownsView::onStarted() {
    crowns->show({offers::crown(1), offers::crown(2), offers::crown(3)},
                 [](Object& card, int offer) { card.find<ProfitCardCtrl>()->show(offer); });
    // turnTo takes one of the offer numbers given to show, not a position, so firstMissing has to
    // answer with a number from that list.
    crowns->turnTo(firstMissing());
    // Which offer was bought does not matter here, because firstMissing reads the purchase counts
    // afresh.
    listen(events::offerBought, [this](int) { crowns->turnTo(firstMissing()); });
}

// Goes through the crowns in order and stops at the first without a purchase. With 1 and 2 bought
// it gives the third; with only 2 bought it gives the first. When all are owned it falls back to
// the first, so there is always a card to turn to.
int CrownsView::firstMissing() {
    for (int number = 1; number <= 3; ++number) {
        if (SettingMng::GetIapCount(offers::crown(number)) <= 0) return offers::crown(number);
    }
    return offers::crown(1);
}

// One of the seven packs for a newcomer's first week, each sold once.
class NewGiftItemCtrl : public Component {
public:
    FIELDS(card, m_IapId)

private:
    void onStarted() override { redrawWithSave(*this, &NewGiftItemCtrl::redraw); }
    void redraw();

    // Starts as the first newcomer pack; the distance from that number is the pack's index in the
    // save.
    int m_IapId = offers::newcomer(0);
    OfferCard* card = nullptr;
};
COMPONENT(NewGiftItemCtrl);

void NewGiftItemCtrl::redraw() {
    const IapTable* const offer = ExcelDB::Instance().IapTable(m_IapId);
    if (!offer) return;
    // The offer numbers run on from newcomer(0), so the pack three further on reads newGift(3).
    const int bought = SettingMng::Get(settings::newGift(m_IapId - offers::newcomer(0)));
    card->show({offerPicture(m_IapId), GameMng::GetIapName(m_IapId), LocalLanguage::GetTips(tips::soldOnce),
                offer->Item});
    card->button().offer(Price::money(m_IapId));
    // One purchase is allowed, so this leaves 1 before buying and 0 after.
    card->button().limit(1 - bought);
}
