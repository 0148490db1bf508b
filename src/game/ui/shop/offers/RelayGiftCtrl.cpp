/*
 * Shows a row of gifts that are opened one after another, some free, some for an advert, some for
 * money. RelayGiftCtrl makes a RelayGiftItemCtrl for each step and scrolls to the first open one.
 * A press on a row passes to relayGifts or to the shop, and the save that follows makes
 * LoadListData draw the rows again.
 */
#include <algorithm>

#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/adverts.h"
#include "game/core/names/tips/offers.h"
#include "game/core/names/tips/payments.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/relayGifts.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/RewardRow.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/rowLooks.h"

// One gift of the row. A closed one says that the one before it comes first.
class RelayGiftItemCtrl : public Component {
public:
    FIELDS(rewards, words, price, btnClosed)
    void RefreshUI(const relayGifts::Step& next);

private:
    void onCreated() override {
        btnClosed->onClick([] { Util::ShowTip(tips::giftNotYet); });
    }
    void ButGiftClick() const;

    relayGifts::Step step{};
    RewardRow* rewards = nullptr;
    Text* words = nullptr;
    PriceButton* price = nullptr;
    Button* btnClosed = nullptr;
};
COMPONENT(RelayGiftItemCtrl);

// Done is asked before open throughout, so a step that is both looks done. Either price or
// btnClosed is visible, not both: a done row keeps its price button, with a limit of 0, and a
// closed row has the button that explains.
void RelayGiftItemCtrl::RefreshUI(const relayGifts::Step& next) {
    // Kept for ButGiftClick, which works out the action from it at the press.
    step = next;
    const bool isDone = relayGifts::isDone(step), isOpen = relayGifts::CheckGiftUnlock(step);
    const bool isForSale = step.kind == relayGifts::Step::Offer,
               isAdvert = step.kind == relayGifts::Step::Advert;
    rewards->show(relayGifts::rewardOf(step), isDone);
    words->setText(isForSale  ? GameMng::IapInfo(step.id).priceString  // also while it is closed
                   : isAdvert ? LocalLanguage::GetTips(tips::forAdvert)
                              : LocalLanguage::GetTips(tips::freeGift));
    price->offer(isForSale  ? Price::money(step.id)
                 : isAdvert ? Price::advert()
                            : Price::free(),
                 [this] { ButGiftClick(); });
    price->limit(isDone ? 0 : 1);
    price->object().setActive(isDone || isOpen);
    btnClosed->object().setActive(!isDone && !isOpen);
    setLook(*find<Image>(), isDone ? RowLook::done : isOpen ? RowLook::ready : RowLook::plain);
}

void RelayGiftItemCtrl::ButGiftClick() const {
    // Asked again at the press, because the row shows how things stood when it was last drawn.
    if (!relayGifts::CheckGiftUnlock(step)) return;
    switch (step.kind) {
        case relayGifts::Step::Free:
            return relayGifts::take(step);
        case relayGifts::Step::Advert:
            // The step is copied and no owner is named: by the end of the advert this row may hold
            // another step or be gone.
            return GameMng::WatchAds({noOwner, [gift = step] { relayGifts::take(gift); }}, adverts::relayGift,
                                     false, true);
        case relayGifts::Step::Offer:
            return GameMng::IapBuy(step.id);
    }
}

// Pass It On.
class RelayGiftCtrl : public Component {
public:
    FIELDS(roll, content, item)

private:
    void onStarted() override;
    void LoadListData();

    ScrollView* roll = nullptr;
    Object* content = nullptr;
    const Template* item = nullptr;
};
COMPONENT(RelayGiftCtrl);

// The rows are looked up as children of content, so they must be made before the scrolling. A row
// has the same place as its step: if the first open step is number 3 counted from 0, child 3 is
// brought into view. With no open step the row stays at its start.
void RelayGiftCtrl::onStarted() {
    redrawWithSave(*this, &RelayGiftCtrl::LoadListData);
    // The place is found by subtracting begin() of a later call, so all() has to give the same
    // range each time.
    const auto next = std::ranges::find_if(relayGifts::all(), relayGifts::CheckGiftUnlock);
    if (next == relayGifts::all().end()) return;
    Layout::arrangeAll();  // the rows need their places
    roll->showPart(*content->child(static_cast<int>(next - relayGifts::all().begin()))->find<UiRect>());
}

void RelayGiftCtrl::LoadListData() {
    showCopies<RelayGiftItemCtrl>(
        *content, *item, relayGifts::all(),
        [](RelayGiftItemCtrl& row, const relayGifts::Step& step) { row.RefreshUI(step); });
}
