/*
 * Shows a shelf of presents earned by spending and, on a second page, three packs for sale.
 * Refresh draws whichever page is open and runs both when a tab opens and through redrawWithSave.
 * The rules in thankYouShelf decide what is ready, and the cells and the quick button both collect
 * through its take. Presents are numbered from 1, while children and packs are numbered from 0.
 */
#include <array>

#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/offers.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/tips/offers.h"
#include "game/core/tour/marks.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/thankYouShelf.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/moves.h"
#include "game/ui/parts/offers/OfferCard.h"
#include "game/ui/shop/offers/offerPicture.h"

// A present on the Thank-You Shelf, and what has to be spent for it.
class leichongItemCtrl : public Component {
public:
    FIELDS(award, textMoney)
    void Init(int present);
    // The marks are set on this object, and a claimed reward starts its move from it.
    Object& cell() const { return award->object(); }

private:
    AwardItemView* award = nullptr;
    Text* textMoney = nullptr;
};
COMPONENT(leichongItemCtrl);

void leichongItemCtrl::Init(int present) {
    const bool isReady = thankYouShelf::isReady(present);
    award->InitWithString(thankYouShelf::presentAt(present));
    showMark(cell(), Mark::Taken, thankYouShelf::isTaken(present));
    showMark(cell(), Mark::Ready, isReady);
    // A present that is not ready is given an empty function for its tap. take hands back the
    // reward as text, and an empty text means that nothing was taken, so nothing is played.
    award->onTap(!isReady ? std::function<void()>() : [this, present] {
        const std::string reward = thankYouShelf::take(present);
        if (!reward.empty()) moves::claim(cell(), reward, sources::rechargeReward);
    });
    // moneyText is handed a hundred times the shelf's sum, so 30 goes in as 3000. RefreshNextNeed
    // scales its sums in the same way.
    textMoney->setText(GameMng::moneyText(thankYouShelf::GetLeichongMoney(present) * 100));
}

// The Thank-You Shelf, and on its second page a few packs.
class leichongCtrl : public Component {
public:
    FIELDS(togs, ends, presents, packs, bar, flags, textMoney, textNext, trans, trans2, item, pack, btnQuick)

private:
    void onStarted() override;
    void Refresh();
    void placeFlags() const;
    void RefreshNextNeed();
    void showPacks();
    void OnQuick();

    Tabs* togs = nullptr;
    Countdown* ends = nullptr;
    Object* presents = nullptr;
    Object* packs = nullptr;
    Slider* bar = nullptr;
    Object* flags = nullptr;  // on the bar, where a present waits; the last one is its end
    Text* textMoney = nullptr;
    Text* textNext = nullptr;
    Object* trans = nullptr;   // the eight presents
    Object* trans2 = nullptr;  // the packs
    const Template* item = nullptr;
    const Template* pack = nullptr;
    Button* btnQuick = nullptr;
};
COMPONENT(leichongCtrl);

void leichongCtrl::onStarted() {
    thankYouShelf::markSeen();
    placeFlags();
    btnQuick->onClick([this] { OnQuick(); });
    togs->onOpen([this](int) { Refresh(); });
    redrawWithSave(*this, &leichongCtrl::Refresh);
}

// Places each flag at its present's share of the whole sum, measured from the middle of the bar.
// With a whole of 200 and a width of 400, a present at 50 has a share of 0.25 and lands at x =
// -100.
void leichongCtrl::placeFlags() const {
    const float width = flags->find<UiRect>()->size().x;
    const auto whole = static_cast<float>(std::max(thankYouShelf::wholeSum(), 1));
    for (int flag = 0; flag < flags->childCount(); ++flag) {
        // Flag 0 belongs to present 1, hence the shift by one.
        const float share = static_cast<float>(thankYouShelf::GetLeichongMoney(flag + 1)) / whole;
        flags->child(flag)->setLocalPosition({(share - 0.5f) * width, 0.0f});
    }
}

void leichongCtrl::Refresh() {
    const bool isShelf = togs->current() == 0;
    presents->setActive(isShelf);
    packs->setActive(!isShelf);
    ends->until(GameMng::leichongEnd());
    // The packs page leaves here, so showPacks has to see to the quick button itself.
    if (!isShelf) return showPacks();
    int ready = 0;
    showCopies<leichongItemCtrl>(*trans, *item, std::array{1, 2, 3, 4, 5, 6, 7, 8},
                                 [&ready](leichongItemCtrl& cell, int present) {
                                     cell.Init(present);
                                     // The bool adds 1 for each present that is ready, so the
                                     // quick button's state comes out of the same pass that draws
                                     // the cells.
                                     ready += thankYouShelf::isReady(present);
                                 });
    btnQuick->object().setActive(ready > 0);
    RefreshNextNeed();
}

void leichongCtrl::RefreshNextNeed() {
    using namespace thankYouShelf;
    // The upper end is kept at 1 or more, so the bar has a range even when the whole sum is zero.
    bar->setEnds(0.0f, static_cast<float>(std::max(wholeSum(), 1)));
    // The bar follows spentOnThis, capped at the whole sum, while the text below uses spent. The
    // two are separate figures and should not be swapped.
    bar->setValue(static_cast<float>(std::min(spentOnThis(), wholeSum())));
    textMoney->setText(LocalLanguage::GetTipsFormat(tips::rechargeSum, GameMng::moneyText(spent() * 100)));
    textNext->setText(LocalLanguage::GetTipsFormat(tips::rechargeToNext, GameMng::moneyText(toNext() * 100)));
}

void leichongCtrl::showPacks() {
    // The shelf may have left the button visible, and there is nothing to collect on this page.
    btnQuick->object().setActive(false);
    showCopies<OfferCard>(*trans2, *pack, std::array{0, 1, 2}, [](OfferCard& card, int number) {
        const int offer = offers::thanks(number);
        const IapTable* const row = ExcelDB::Instance().IapTable(offer);
        // An offer without a row still gets its card, only with no rewards on it.
        card.show({offerPicture(offer), GameMng::GetIapName(offer),
                   LocalLanguage::GetTipsFormat(tips::rechargePack, number + 1), row ? row->Item : ""});
        card.button().offer(Price::money(offer));
    });
}

void leichongCtrl::OnQuick() {
    std::vector<moves::Gain> gains;
    // firstReady answers 0 when nothing is left, which ends the loop. Each take has to succeed in
    // moving it on, so the present is taken inside the loop and only the moves wait until all
    // gains are gathered.
    while (const int present = thankYouShelf::firstReady())  // also of the rounds after this one
        gains.push_back({&trans->child(present - 1)->find<leichongItemCtrl>()->cell(),
                         thankYouShelf::take(present), sources::rechargeReward});
    if (!gains.empty()) moves::claim(gains);
}
