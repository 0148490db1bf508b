/*
 * Fills panels that sell a single card. CardPanel::show puts the name, both reward rows and the
 * price into the shared parts and then waits for the purchase that closes the panel. The derived
 * panels choose the offer in their Init, and NoAdsCtrl also holds the battle for as long as it
 * exists.
 */
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/events/offers.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/tips/payments.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/RewardRow.h"
#include "game/ui/shop/offers/cardOffers.h"

// One card by itself.
class CardPanel : public Component {
public:
    FIELDS(title, rewards, daily, price)

protected:
    void show(int offer);

private:
    Text* title = nullptr;
    RewardRow* rewards = nullptr;
    RewardRow* daily = nullptr;
    PriceButton* price = nullptr;
};

void CardPanel::show(int offer) {
    title->setText(GameMng::GetIapName(offer));
    rewards->show(cardOffers::rewardsOf(offer));
    daily->show(cardOffers::dailyOf(offer));
    price->offer(Price::money(offer));
    // The offer is captured by value because show has long returned when a purchase is reported.
    // Purchases of other offers leave the panel open.
    listen(events::offerBought, [this, offer](int bought) {
        if (bought == offer) GameMng::GoBack(object().name());
    });
}

// A month without adverts, for whoever has just seen one or has no sweeps left. A battle waits meanwhile.
class NoAdsCtrl : public CardPanel {
public:
    FIELDS_AFTER(CardPanel, words, quiet)
    void Init(bool clearPrompt);

private:
    // Tied to destruction and not to a button, so the pause that Init began ends whether the panel
    // closes by a purchase or otherwise.
    void onDestroyed() override { fire(events::resumeBattle); }

    Text* words = nullptr;
    Toggle* quiet = nullptr;
};
COMPONENT(NoAdsCtrl);
PANEL(panels::noAdverts, &NoAdsCtrl::Init);

void NoAdsCtrl::Init(bool clearPrompt) {
    fire(events::pauseBattle);
    show(offers::monthCard);
    // clearPrompt changes only these words; the month card is offered either way.
    words->setText(LocalLanguage::GetTips(clearPrompt ? tips::noAdvertsForSweeps : tips::noAdvertsOffer));
    // The stored flag is shown before onChange is attached, so that showing it is not taken for a
    // choice of the player and written back.
    quiet->setOn(SettingMng::GetFlag(settings::dayFlags, settings::dayFlag::noAdvertOffer));
    quiet->onChange(
        [](bool isOn) { SettingMng::SetFlag(settings::dayFlags, settings::dayFlag::noAdvertOffer, isOn); });
}

// A crown, for who wanted its keys.
class PanelCrownPromoteCtrl : public CardPanel {
public:
    void Init(int iapId) { show(iapId); }
};
COMPONENT(PanelCrownPromoteCtrl);
PANEL(panels::crownOffer, &PanelCrownPromoteCtrl::Init);
