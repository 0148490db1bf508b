/*
 * Shows two pages of offers on one set of cards: cups that are sold for some hours of the day, and
 * packs for players who have spent enough. onStarted lets DailyLimitMng check for a reset, decides
 * whether the second tab is there, and ties Refresh to the save. Refresh draws whichever page the
 * tabs have open and is also called by openPage and at the end of the countdown. What has been
 * taken is read from the settings on every drawing, so the panel keeps no copy of it.
 */
#include <algorithm>
#include <array>

#include "engine/storage/KeyValueStore.h"
#include "engine/template/Template.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/Config.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/offers.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/offers/presents.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/settings/dailyGifts.h"
#include "game/core/names/stats/shop.h"
#include "game/core/names/tips/news.h"
#include "game/core/names/tips/offers.h"
#include "game/core/names/tips/payments.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/DailyLimitMng.h"
#include "game/ui/parts/ChestTrack.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/offers/OfferCard.h"
#include "game/ui/shop/offers/discountText.h"
#include "game/ui/shop/offers/offerPicture.h"

// Tea time: one cup for nothing, three for money, all for two hours a day. Another page has second thoughts.
class PanelDailyLimitGiftsCtrl : public Component {
public:
    FIELDS(title, toggles, ends, streak, DayBoxes, content, item, set, allCups, broken)
    void Init(int page);  // no other can be opened

private:
    void onStarted() override;
    void openPage(int page);
    void Refresh();
    void RefreshBox();
    void showCup(OfferCard& card, int cup) const;

    enum Page { Tea, SecondThoughts };
    // Cup numbers: 0 is the free one, 1 to 3 are sold singly, and 4 stands for those three
    // together.
    static constexpr int wholeSet = 4;
    Text* title = nullptr;
    Tabs* toggles = nullptr;
    Countdown* ends = nullptr;
    Object* streak = nullptr;
    ChestTrack* DayBoxes = nullptr;
    Object* content = nullptr;
    const Template* item = nullptr;
    Object* set = nullptr;  // all three at once
    OfferCard* allCups = nullptr;
    Object* broken = nullptr;  // why it is closed
};
COMPONENT(PanelDailyLimitGiftsCtrl);
PANEL(panels::dailyGiftsPage, &PanelDailyLimitGiftsCtrl::Init);

namespace {
bool isTaken(int cup) { return SettingMng::Get(settings::dailyGift(cup)) > 0; }

// What all three cups save against each by itself.
std::string savingText() {
    // The sum of the single prices in cents. At 100, 200 and 300 it is 600; a set at 450 costs 75
    // percent of that, so the saving is 25.
    int single = 0;
    for (int cup = 1; cup <= 3; ++cup) single += GameMng::IapInfo(offers::tea(cup)).cents;
    // The division rounds the set's share down, which rounds the saving up: 400 of 600 gives 66
    // and so 34. A sum of 0 gives a saving of 0 instead of a division by zero.
    return discountText(single > 0 ? 100 - GameMng::IapInfo(offers::tea(4)).cents * 100 / single : 0);
}

std::string contentsOf(int offer) {
    const IapTable* const row = ExcelDB::Instance().IapTable(offer);
    // An offer without a row has empty contents.
    return row ? row->Item : "";
}
}  // namespace

void PanelDailyLimitGiftsCtrl::Init(int page) {
    // The page is opened first and the tabs are hidden afterwards, which leaves the player on it.
    toggles->open(page);
    toggles->object().setActive(false);
}

void PanelDailyLimitGiftsCtrl::onStarted() {
    // The reset comes before anything is drawn, because the cups, the chests and the countdown are
    // all read from saved settings.
    DailyLimitMng::CheckReset(TimeMng::Now());
    DailyLimitMng::SetHasShow();
    // Whoever has spent at least the price of this one offer in total gets the second tab.
    const bool isPatron =
        StatMng::Get(stats::offerCents, Total) >= GameMng::IapInfo(offers::opensSecondThoughts).cents;
    toggles->object().child(SecondThoughts)->setActive(isPatron);
    toggles->onOpen([this](int page) { openPage(page); });
    redrawWithSave(*this, &PanelDailyLimitGiftsCtrl::Refresh);
}

// The second page calls until somebody has looked at it: nothing there is free.
void PanelDailyLimitGiftsCtrl::openPage(int page) {
    constexpr std::string_view visits = "keyGiftCnt";
    KeyValueStore& store = KeyValueStore::instance();
    // Counted before the dot is decided, so the dot goes out on the very visit that opens the
    // page. Opening the tea page leaves the count alone.
    if (page == SecondThoughts) store.set(visits, store.number(visits) + 1);
    toggles->object().child(SecondThoughts)->child("redDot")->setActive(store.number(visits) == 0);
    Refresh();
}

void PanelDailyLimitGiftsCtrl::Refresh() {
    const bool isTea = toggles->current() == Tea;
    title->setText(
        LocalLanguage::GetTips(isTea ? tips::featureName(UnlockFuncIdx::DailyLimit) : tips::secondThoughts));
    streak->setActive(isTea);
    ends->object().setActive(isTea && DailyLimitMng::isOpenNow());
    // The countdown runs only while the cups are on sale. Its end checks for a reset and draws
    // again, which then finds the sale closed and hides it.
    if (isTea && DailyLimitMng::isOpenNow())
        ends->until(SettingMng::Get(settings::dailyGiftsEnd), [this] {
            DailyLimitMng::CheckReset(TimeMng::Now());
            Refresh();
        });
    set->setActive(isTea);
    if (isTea) {
        RefreshBox();
        showCup(*allCups, wholeSet);
    }
    // Both pages use four rows: on the tea page a row is the cup number from 0 to 3, on the other
    // it picks the pack.
    showCopies<OfferCard>(*content, *item, std::array{0, 1, 2, 3}, [this, isTea](OfferCard& card, int row) {
        if (isTea) return showCup(card, row);
        const int pack = offers::secondThoughts(row);
        card.show({offerPicture(pack), GameMng::GetIapName(pack), "", contentsOf(pack)});
        card.button().offer(Price::money(pack));
        // Set here as well as in showCup, so that a card which has shown a cup keeps neither its
        // limit nor its closing time.
        card.button().limit(1);
        card.button().closeUntil(0);
    });
}

void PanelDailyLimitGiftsCtrl::showCup(OfferCard& card, int cup) const {
    const int offer = offers::tea(cup);
    const bool isFree = cup == 0, isSet = cup == wholeSet;
    // One single cup bought spoils the set for the day, unless the set itself has been bought.
    // With cup 2 taken the set loses its saving text and is closed, even during opening hours.
    const bool isBroken = isSet && !isTaken(wholeSet) && (isTaken(1) || isTaken(2) || isTaken(3));
    if (isSet) broken->setActive(isBroken);
    card.show({isFree ? offerPicture("free-cup") : offerPicture(offer),
               isFree ? LocalLanguage::GetTips(tips::freeGift) : GameMng::GetIapName(offer),
               isBroken ? ""
               : isSet  ? savingText()
                        : LocalLanguage::GetTips(tips::oncePerDay),
               isFree ? GameMng::SingleRewardItem(offers::freeTea) : contentsOf(offer)});
    if (isFree) {
        card.button().offer(Price::free(), [] { DailyLimitMng::TakeFree(); });
    } else {
        card.button().offer(Price::money(offer));
    }
    // Each cup can be taken once; after that its limit is 0.
    card.button().limit(isTaken(cup) ? 0 : 1);
    // The free cup is not bound to the opening hours. While the clock is unknown, with Now() at 0,
    // nothing is closed by time.
    const bool isClosed = !isFree && TimeMng::Now() > 0 && (!DailyLimitMng::isOpenNow() || isBroken);
    card.button().closeUntil(isClosed ? DailyLimitMng::NextLimit() : 0);
}

// Chests for buying something on several days in a row.
void PanelDailyLimitGiftsCtrl::RefreshBox() {
    std::vector<ChestTrack::Chest> chests;
    // The place in DailyLimitDays also picks the chest's reward and the setting that remembers it
    // as opened, so changing the order there moves all three.
    for (int chest = 0; chest < static_cast<int>(Config::DailyLimitDays.size()); ++chest) {
        chests.push_back({Config::DailyLimitDays[chest],
                          GameMng::SingleRewardItem(offers::streakChestReward(chest)),
                          SettingMng::Get(settings::streakChest(chest)) > 0});
    }
    DayBoxes->show(SettingMng::Get(settings::streakDays), chests,
                   [](int chest) { SettingMng::Set(settings::streakChest(chest), 1); });
}
