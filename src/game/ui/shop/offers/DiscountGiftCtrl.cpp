/*
 * Lists the packs of the open page, a free row in front if there is something to give, and a card
 * for the whole week. The tabs set page through ActivePanel, and Refresh draws countdown, rows and
 * card from discounts. A reward is picked in another panel: choose opens it, and its answer goes
 * into chosen and sets off a Refresh, which hands the pick back to its row.
 */
#include <map>

#include "engine/template/Template.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/offers.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/tips/offers.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/offers/OfferCard.h"
#include "game/ui/shop/offers/DiscountGiftItemCtrl.h"
#include "game/ui/shop/offers/offerPicture.h"

// Mrs Plover's table, with a page for each time at which it is laid anew.
class DiscountGiftCtrl : public Component {
public:
    FIELDS(togs, ends, content, item, week)

private:
    void onStarted() override;
    void ActivePanel(int page);
    void Refresh();
    void showRow(DiscountGiftItemCtrl& row, int pack);
    void showWeek();
    void choose(int pack, int place);

    // Shares the list with the real packs, so no pack from packsOn may have the number 0.
    static constexpr int freePack = 0;
    discounts::Page page = discounts::Halves;
    std::map<int, discounts::Choice> chosen;  // by pack; forgotten with the panel
    Tabs* togs = nullptr;
    Countdown* ends = nullptr;
    Object* content = nullptr;
    const Template* item = nullptr;
    OfferCard* week = nullptr;
};
COMPONENT(DiscountGiftCtrl);

void DiscountGiftCtrl::onStarted() {
    togs->onOpen([this](int tab) { ActivePanel(tab); });
    redrawWithSave(*this, &DiscountGiftCtrl::Refresh);
}

void DiscountGiftCtrl::ActivePanel(int tab) {
    page = static_cast<discounts::Page>(tab);
    Refresh();
}

void DiscountGiftCtrl::Refresh() {
    // An end of 0 means there is nothing to count down to, and the countdown is hidden.
    const int end = discounts::laidAnewAt(page);
    ends->object().setActive(end > 0);
    ends->until(end);
    std::vector<int> packs = discounts::packsOn(page);
    // Put at the front so that the free row comes first: 11, 12 becomes 0, 11, 12.
    if (!discounts::freeRewards(page).empty()) packs.insert(packs.begin(), freePack);
    showCopies<DiscountGiftItemCtrl>(*content, *item, packs,
                                     [this](DiscountGiftItemCtrl& row, int pack) { showRow(row, pack); });
    showWeek();
}

// All halves of seven days together: to be had, or for how long they still come.
void DiscountGiftCtrl::showWeek() {
    const int days = discounts::weekDaysLeft();
    const bool isFromTomorrow = discounts::isWeekFromTomorrow();
    const IapTable* const offer = ExcelDB::Instance().IapTable(offers::discountWeek);
    // Belongs to the page of halves alone, and is seen there while bought days are left or the
    // offer is on sale.
    week->object().setActive(page == discounts::Halves && (days > 0 || discounts::isWeekOnSale()));
    // Being due from tomorrow outweighs the days left: 4 days show as a number only once they have
    // begun. Without a table entry the card gets an empty list of rewards.
    week->show({offerPicture(offers::discountWeek), GameMng::GetIapName(offers::discountWeek),
                days > 0 && !isFromTomorrow
                    ? LocalLanguage::GetTipsFormat(tips::bundleDays, days)
                    : LocalLanguage::GetTips(isFromTomorrow ? tips::allHalvesTomorrow : tips::allHalves),
                offer ? offer->DailyItem : ""});
    week->button().offer(Price::money(offers::discountWeek));
    // While days are left the limit is 0, so the week cannot be bought a second time on top of
    // them.
    week->button().limit(days > 0 ? 0 : 1);
}

void DiscountGiftCtrl::showRow(DiscountGiftItemCtrl& row, int pack) {
    if (pack == freePack) return row.showFree(page);
    // Looking up a pack that has no picks yet adds an empty Choice for it, so the row gets one in
    // either case.
    row.showPack(page, pack, chosen[pack], [this, pack](int place) { choose(pack, place); });
}

void DiscountGiftCtrl::choose(int pack, int place) {
    // Pack and place are captured by value, since the answer comes after choose has returned.
    const auto take = [this, pack, place](const std::string& reward) {
        chosen[pack][place] = reward;
        Refresh();
    };
    // The call goes along with this component as its owner, because it writes to chosen and
    // redraws the rows here.
    open(panels::chooseReward, discounts::poolOf(pack, place), {this, take});
}
