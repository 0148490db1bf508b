/*
 * Asks whether a lost battle should go on and sends the decision as an event. The price is worked
 * out once in onStarted(), while Refresh() compares it with what the player owns and offers a pack
 * for the shortfall. Items, an advert, a bought pack and giving up all end in answer(), which
 * closes the panels and fires revive or giveUpRevive. The shared flag hasAnswered lets only the
 * first of them through.
 */
#include "game/ui/battle/end/PanelRebornCtrl.h"

#include <fmt/format.h>

#include <utility>

#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/adverts.h"
#include "game/core/names/colours.h"
#include "game/core/names/events/offers.h"
#include "game/core/names/events/revival.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/panels/endOfBattle.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/tickets.h"
#include "game/core/names/tips/battle.h"
#include "game/core/names/tips/endOfBattle.h"
#include "game/core/panels/secondsToSee.h"
#include "game/core/parts/buttonKinds.h"
#include "game/player/ItemMng.h"
#include "game/player/firstHour.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/offerDelivery.h"
#include "game/ui/guide/AdviceList.h"

COMPONENT(PanelRebornCtrl);

void PanelRebornCtrl::onStarted() {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    // The price rises with the revivals counted so far: 1 item at first, 3 after two revivals.
    // Adverts are open only at a price of 1.
    needed = (battle ? battle->m_RebornCount : 0) + 1;
    btnAds->object().setActive(needed == 1);
    if (needed > 1) setKind(*btnNormal, ButtonKind::primary);  // the only way left
    if (PoolMng::battle.is(Fight::Night)) desText->setText(LocalLanguage::GetTips(tips::towerModeRevive));
    const GameCtrl* const stage = GameCtrl::Instance;
    pay->setActive(stage && (stage->IsMainStage() || GameCtrl::diff() >= 0));  // errands and nights hardly do
    showHelp();
    redrawWithSave(*this, &PanelRebornCtrl::Refresh);

    btnNormal->onClick([this] { useItems(); });
    btnAds->onClick([this] { watchAdvert(); });
    btnBack->onClick([this] { giveUp(); });
    btnBuy->onClick([this] { GameMng::IapBuy(offered); });
    for (Button* const dear : {btnNormal, btnBuy}) dear->wakeForNewTapsIn(secondsToSee);
    listen(events::offerBought, [this](int offer) {
        // Other offers may be bought while this panel is open; only the one shown here revives.
        if (offer == offered) start(goOnWithPack());
    });
}

// On a tablet it would push the way out of the view.
void PanelRebornCtrl::showHelp() {
    constexpr float phone = 1250.0f;  // high, at least
    const bool isHigh = Input::current().screen().canvas().height() >= phone;
    if (help->show({})) help->object().setActive(isHigh);
}

void PanelRebornCtrl::Refresh() {
    const int owned = ItemMng::ItemCount(items::revive);
    const std::string amount = fmt::format("{}/{}", owned, needed);
    itemText->setText(owned < needed ? Util::GetRichText(amount, colours::lack) : amount);
    // With 1 owned of 3 needed, the text is 1/3 in the colour for a lack, the button turns grey
    // and a pack for the missing 2 is offered, if the player may be asked for money.
    btnNormal->setGrey(owned < needed);
    const bool isOffered = owned < needed && mayAskForMoney();
    bottom->setActive(isOffered);
    if (isOffered) offerPack(needed - owned);
}

// The smallest one that is enough, else the largest.
void PanelRebornCtrl::offerPack(int missing) {
    offered = smallestOffer(offers::firstBookmarks, offers::lastBookmarks, missing);
    iapItemCountText->setText("×" + std::to_string(amountInOffer(offered)));
    iapPrice->setText(GameMng::IapInfo(offered).priceString);
}

void PanelRebornCtrl::useItems() {
    // Without this check, a tap after the battle has its answer would still take the items, as
    // answer() drops only the event.
    if (hasAnswered) return;
    if (!ItemMng::CheckItem(items::revive, needed, true)) {
        // Too few items: the hand points to the advert if its button is shown, else to the pack,
        // else nowhere.
        const Button* const way = btnAds->object().isActive() ? btnAds
                                  : bottom->isActive()        ? btnBuy
                                                              : nullptr;
        if (way) GameMng::ShowHand(way->rect());
        return;
    }
    ItemMng::AddItem(items::revive, -needed, sources::revive, true);
    answer(events::revive);
}

void PanelRebornCtrl::giveUp() {
    if (hasAnswered) return;
    // Only the confirmed question answers; until then the other ways stay open.
    PanelMng::AskToEnd(LocalLanguage::GetTips(tips::giveUpBattle), LocalLanguage::GetTips(tips::giveUp),
                       {this, [this] { answer(events::giveUpRevive); }});
}

void PanelRebornCtrl::watchAdvert() {
    // Locked while the advert is under way, so that a second tap cannot ask for another; the last
    // callback unlocks it.
    btnAds->setInteractable(false);
    GameMng::WatchAds({this, [this] { answer(events::revive); }}, adverts::revive, false, false,
                      {this, [this] { btnAds->setInteractable(true); }});
}

// What was bought is shown within two frames, and would lie over the battle.
Routine PanelRebornCtrl::goOnWithPack() {
    co_await nextFrame();
    co_await nextFrame();
    answer(events::revive);
}

void PanelRebornCtrl::answer(const Event<>& event) {
    // Sets the flag and reads its old value in one step. If an advert ends after a pack has
    // already revived, its answer stops here.
    if (std::exchange(hasAnswered, true)) return;
    // Both panels are told to close before the event goes out to its listeners.
    GameMng::GoBack(panels::rewards);
    GameMng::GoBack(panels::revive);
    fire(event);
}
