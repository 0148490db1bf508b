/*
 * Draws one offer with its rewards at once and per day, its price and whether it is owned. The
 * offer comes from the template or from show, and Refresh draws it again after a save and once a
 * minute. Only the month card gets a line on its time.
 */
#include "game/ui/shop/offers/ProfitCardCtrl.h"

#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/counts.h"
#include "game/core/names/tips/offers.h"
#include "game/core/names/tips/payments.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/storedTimes.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/RewardRow.h"
#include "game/ui/shop/offers/cardOffers.h"

COMPONENT(ProfitCardCtrl);

namespace {
// The order of the questions matters. Somebody who never bought the card reads thirty days even
// without a clock, and an unknown time is told before it could be taken for an expired card. With
// an end of 1000 and a present of 400, the last line formats 600 seconds.
std::string monthText() {
    if (SettingMng::GetIapCount(offers::monthCard) <= 0) return LocalLanguage::GetTips(tips::thirtyDays);
    if (TimeMng::Now() <= 0) return LocalLanguage::GetTips(tips::clockUnknown);
    if (!GameMng::IsMonthCardValid()) return LocalLanguage::GetTips(tips::cardExpired);
    const int left = storedTimes::get(settings::monthCardEnd) - TimeMng::Now();
    return LocalLanguage::GetTipsFormat(tips::endsIn, TimeMng::FormatTimeAuto(left));
}
}  // namespace

void ProfitCardCtrl::onStarted() {
    redrawWithSave(*this, &ProfitCardCtrl::Refresh);
    every(60.0f, [this] { Refresh(); });  // a month ends while somebody watches
}

void ProfitCardCtrl::show(int offer) {
    iapId = offer;
    Refresh();
}

void ProfitCardCtrl::Refresh() {
    // A redraw may come before show has named an offer; 0 means there is none yet.
    if (iapId == 0) return;
    titleText->setText(GameMng::GetIapName(iapId));
    desText->setText(iapId == offers::monthCard ? monthText() : "");
    itemTrans1->show(cardOffers::rewardsOf(iapId));
    itemTrans2->show(cardOffers::dailyOf(iapId));
    price->offer(Price::money(iapId));
    price->limit(cardOffers::isOwned(iapId) ? 0 : 1);
}
