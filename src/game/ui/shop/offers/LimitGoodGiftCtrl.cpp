/*
 * Pages through the running offers, and lets two derived panels narrow them by isShown. LoadData
 * builds the list, keeps curIndex inside it and calls RefreshUI, which draws the one offer at that
 * index. Saves, the arrows and the end of a countdown all lead back to LoadData, so an offer that
 * has left the list goes from the panel too. An empty list closes it.
 */
#include "game/ui/shop/offers/LimitGoodGiftCtrl.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/tips/offers.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/runningOffers.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/RewardRow.h"
#include "game/ui/shop/offers/offerPicture.h"

COMPONENT(LimitGoodGiftCtrl);

namespace {
// What is in it, as far as one line says it all.
std::string wordsOf(int kind, const IapTable& offer) {
    // Kinds from Defeat upwards share one sentence, and PanelFailLimitGiftsCtrl draws the same
    // border, so a new kind must be numbered on the proper side of it.
    if (kind >= runningOffers::Defeat) return LocalLanguage::GetTips(tips::defeatOfferWords);
    const std::vector<rewards::Entry> held = rewards::read(offer.Item);
    // The sentence is made from the first entry alone: number 0 finds the item, number 1 is the
    // amount. No entry or an unknown item gives no words.
    const ItemTable* const item = held.empty() ? nullptr : ExcelDB::Instance().ItemTable(held[0].number(0));
    return item ? LocalLanguage::GetTipsFormat(tips::offerOne, item->Name, held[0].number(1)) : "";
}
}  // namespace

void LimitGoodGiftCtrl::onStarted() {
    btnLeft->onClick([this] { NextPage(-1); });
    btnRight->onClick([this] { NextPage(1); });
    redrawWithSave(*this, &LimitGoodGiftCtrl::LoadData);
}

void LimitGoodGiftCtrl::LoadData() {
    GameMng::CheckGiftChange();
    list = GameMng::GetGiftList();
    // The filter must run before the index is clamped, since curIndex counts the shown kinds and
    // not all that run.
    std::erase_if(list, [this](int kind) { return !isShown(kind); });
    if (list.empty()) return GameMng::GoBack(object().name());
    // With three offers and curIndex 2, the loss of one leaves a size of 2, and the index becomes
    // 1. The empty list has to be dealt with first, as clamp may not get an upper bound of -1.
    curIndex = std::clamp(curIndex, 0, static_cast<int>(list.size()) - 1);
    RefreshUI();
}

void LimitGoodGiftCtrl::turnTo(int kind) {
    // A kind that is not in the list leaves the page where it is.
    const auto found = std::ranges::find(list, kind);
    if (found == list.end()) return;
    curIndex = static_cast<int>(found - list.begin());
    RefreshUI();
}

void LimitGoodGiftCtrl::RefreshUI() {
    const int kind = list[curIndex], id = runningOffers::offerOf(kind);
    const IapTable* const offer = ExcelDB::Instance().IapTable(id);
    if (!offer) return;
    titleText->setText(GameMng::GetIapName(id));
    awardImg->setPicture(offerPicture(id));
    words->setText(wordsOf(kind, *offer));
    rewards->show(offer->Item);
    price->offer(Price::money(id));
    // The whole list is built again at the end, not just this page, as the neighbours and arrows
    // may change with it.
    ends->until(runningOffers::endOf(kind), [this] { LoadData(); });
    btnLeft->object().setActive(curIndex > 0);
    btnRight->object().setActive(curIndex + 1 < static_cast<int>(list.size()));
}

// The next one comes in from the side on which the player has asked for it.
void LimitGoodGiftCtrl::NextPage(int dir) {
    constexpr float away = 420.0f, slideSeconds = 0.3f;
    // The step may lead past either end; LoadData clamps it before the list is read.
    curIndex += dir;
    LoadData();
    // A slide still under way would go on moving the picture against the new one. The resting
    // place is therefore x 0, not the present x, which may be halfway. With dir 1 the picture
    // starts at x 420, with -1 at -420.
    killTweens(awardImg->object());
    const Vec2 place{0.0f, awardImg->object().localPosition().y};
    awardImg->object().setLocalPosition(place + Vec2{static_cast<float>(dir) * away, 0.0f});
    tween(awardImg->object()).moveLocalTo(place, slideSeconds).ease(Ease::Out);
}

// ---- the same for what has just begun ----

// Comes by itself, with what belongs to that moment.
class TriggerLimitGoodGiftCtrl : public LimitGoodGiftCtrl {
public:
    void Init(int type);

private:
    void onStarted() override;
    bool isShown(int kind) const override { return runningOffers::startOf(kind) == startSetting; }

    int first = 0;
    int startSetting = 0;  // two kinds may share it; 0: whichever began last
};
COMPONENT(TriggerLimitGoodGiftCtrl);
PANEL(panels::startedOffer, &TriggerLimitGoodGiftCtrl::Init);

// To have an effect on the choice it must come before onStarted, which picks a kind itself as long
// as startSetting is 0.
void TriggerLimitGoodGiftCtrl::Init(int type) {
    first = type;
    startSetting = runningOffers::startOf(type);
}

void TriggerLimitGoodGiftCtrl::onStarted() {
    constexpr std::array kinds{runningOffers::GoldParcels, runningOffers::JewelParcels,
                               runningOffers::Rerolls, runningOffers::Sweets};
    const auto end = [](int kind) {  // one that is bought already has nothing to show
        return runningOffers::isRunning(kind) ? runningOffers::endOf(kind) : 0;
    };
    // The latest end wins. With ends 0, 500, 900 and 0 that is the third kind, Rerolls; among
    // equals the first in the array is taken.
    if (startSetting == 0) Init(*std::ranges::max_element(kinds, {}, end));
    // The order matters: isShown needs startSetting from Init, and turnTo searches the list that
    // LoadData fills.
    LimitGoodGiftCtrl::onStarted();
    turnTo(first);
}

class PanelFailLimitGiftsCtrl : public LimitGoodGiftCtrl {
    bool isShown(int kind) const override { return kind >= runningOffers::Defeat; }
};
COMPONENT(PanelFailLimitGiftsCtrl);
