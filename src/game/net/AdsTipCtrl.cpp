/*
 * Lets the player pay with a ticket, watch an advert or give up, and passes his choice to one of
 * three calls. init stores them, onCreated fills the texts and wires the buttons, and each button
 * ends in close, which leaves the panel and then answers. answer empties all three, so a later tap
 * or the end of the panel finds none of them.
 */
#include "game/net/AdsTipCtrl.h"

#include <utility>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/panels.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/settings/adverts.h"
#include "game/core/names/tickets.h"
#include "game/core/names/tips/payments.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/tour/Tour.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

COMPONENT(AdsTipCtrl);
PANEL(panels::advertPrompt, &AdsTipCtrl::init);

void AdsTipCtrl::init(OwnedCall<> useTicket, OwnedCall<> watch, OwnedCall<> giveUp) {
    callback = std::move(useTicket);
    cancelCallback = std::move(watch);
    refusal = std::move(giveUp);
}

void AdsTipCtrl::onCreated() {
    desText->setText(LocalLanguage::GetTips(tips::useAdvertTicket));
    // Held against needed: three tickets read "3/1", none "0/1".
    countText->setText(std::to_string(ItemMng::ItemCount(items::adTicket)) + "/1");
    btnConfirm->onClick([this] { choose(settings::UseTicket, callback); });
    btnWatchAd->onClick([this] { choose(settings::WatchAdvert, cancelCallback); });
    // Goes around choose, so giving up is not remembered, even with tog on.
    btnBack->onClick([this] {
        fire(events::advertPromptClosed);
        close(refusal);
    });
}

// Whoever wants no more questions gets the same again, and keeps his tickets if he has kept this one.
void AdsTipCtrl::choose(settings::Unasked choice, OwnedCall<>& chosen) {
    if (tog->isOn()) SettingMng::Set(settings::ticketsUnasked, choice);
    close(chosen);
}

void AdsTipCtrl::close(OwnedCall<>& chosen) {
    PanelMng::GoBack(panels::advertPrompt);
    answer(chosen);
}

// A second tap in the same frame must not use a second ticket.
void AdsTipCtrl::answer(OwnedCall<>& chosen) {
    // A copy, as chosen refers to one of the three fields that the next line empties.
    const OwnedCall<> call = chosen;
    callback = cancelCallback = refusal = {};
    call();
}

TOUR_STOP("advert-prompt", 41) {
    PanelMng::RemoveAllPanel();
    ItemMng::SetItem(items::adTicket, 3, false);
    open(panels::advertPrompt, {}, {}, {});
}
