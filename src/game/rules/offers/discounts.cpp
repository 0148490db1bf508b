/*
 * Tells which packs lie on a page, whether they are bought and when they come back, and starts
 * their purchase. A pack's id is the base of its shelf plus a flag number, and that flag in the
 * shelf's setting marks it as bought. The Always page has no shelf, so it has to be handled before
 * shelves is indexed. Of the week of halves only the end time is stored, and weekDaysLeft works
 * out the rest from it. The marks of a bought pack are set in deliverOffer, not in buy.
 */
#include "game/rules/offers/discounts.h"

#include <algorithm>

#include "engine/base/lists.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/names/offers.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/offers/presents.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/discounts.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/tips/offers.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/storedTimes.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/treasureKeys.h"

namespace {
// Its packs follow each other, and each has a flag in the setting.
struct Shelf {
    int bought, base, firstFlag, lastFlag;
};
// In the order of Page, which is the index. Day and week begin at flag 2 because flag 1 belongs to
// the free gift.
constexpr std::array<Shelf, 3> shelves{{{settings::discountsBought, offers::discountOfEver(0), 1, 3},
                                        {settings::discountsOfDay, offers::discountOfDay(0), 2, 6},
                                        {settings::discountsOfWeek, offers::discountOfWeek(0), 2, 6}}};
constexpr int freeFlag = 1, daysOfWeek = 7;

// What lies on the table all year. After a purchase most of it has to be baked again.
struct Lasting {
    int pack, soldAt, seconds;
};
constexpr std::array<Lasting, 4> lasting{
    {{offers::epicGem, 0, 0},
     {offers::heroSword, settings::heroSwordTime, TimeMng::daySeconds},
     {offers::sevenDayCard1, settings::sevenDayCardTime(0), 7 * TimeMng::daySeconds},
     {offers::sevenDayCard2, settings::sevenDayCardTime(1), 7 * TimeMng::daySeconds}}};

std::string usefulOf(std::string_view pool) {
    std::string useful;
    forEachPart(pool, ',', [&useful](std::string_view entry) {
        if (treasureKeys::isOfUse(entry)) useful.append(useful.empty() ? "" : ",").append(entry);
    });
    return useful;
}
}  // namespace

std::vector<int> discounts::packsOn(Page page) {
    std::vector<int> packs;
    if (page == Always) {
        for (const Lasting& one : lasting) packs.push_back(one.pack);
        return packs;
    }
    const Shelf& shelf = shelves[page];
    for (int flag = shelf.firstFlag; flag <= shelf.lastFlag; ++flag) packs.push_back(shelf.base + flag);
    return packs;
}

bool discounts::isBought(Page page, int pack) {
    // A running week counts all halves as bought. With 8 days left it begins only tomorrow, so
    // today's flags still decide.
    if (page == Halves && weekDaysLeft() > 0 && weekDaysLeft() <= daysOfWeek) return true;
    if (page == Always) return pack == offers::epicGem && SettingMng::Get(settings::epicGemBought) > 0;
    return SettingMng::GetFlag(shelves[page].bought, pack - shelves[page].base);
}

int discounts::laidAnewAt(Page page) {
    return page == Always ? 0 : page == Week ? TimeMng::NextWeek() : TimeMng::NextDay();
}

int discounts::onSaleFrom(int pack) {
    const auto* const one = std::ranges::find(lasting, pack, &Lasting::pack);
    if (one == lasting.end() || one->soldAt == 0) return 0;
    // This may lie in the past; then the rest is over.
    return storedTimes::get(one->soldAt) + one->seconds;
}

std::string discounts::poolOf(int pack, int place) {
    for (const Page page : {Today, Week}) {
        const int flag = pack - shelves[page].base;
        // The pool is also empty when usefulOf drops all its entries, and then buy asks for no
        // choice at this place.
        if (flag >= offers::firstChosenFlag && flag <= shelves[page].lastFlag)
            return usefulOf(GameMng::SingleRewardItem(
                offers::discountChoice(page == Week, flag - offers::firstChosenFlag, place)));
    }
    return "";
}

void discounts::buy(int pack, const Choice& chosen) {
    for (int place = 0; place < static_cast<int>(chosen.size()); ++place) {
        if (chosen[place].empty() && !poolOf(pack, place).empty())
            return Util::ShowTip(tips::chooseAllRewards);
    }
    *Config::SelfChooseItems = chosen;  // the payment takes them along
    // The choice has to stand in Config before this call. It is cleared afterwards, so that the
    // next purchase does not carry it along.
    GameMng::IapBuy(pack);
    *Config::SelfChooseItems = {};
}

std::string discounts::freeRewards(Page page) {
    return page == Halves || page == Always ? ""
                                            : GameMng::SingleRewardItem(offers::freeDiscount(page == Week));
}

int discounts::freeTakesLeft(Page page) {
    return freeRewards(page).empty()
               ? 0
               : std::max(freeTakes - SettingMng::Get(settings::discountAdverts(page)), 0);
}

void discounts::takeFree(Page page) {
    if (freeTakesLeft(page) == 0) return;
    SettingMng::Add(settings::discountAdverts(page), 1);
    // Asked again after the count went up: of two takes, the first leaves 1 and the flag
    // untouched, the second leaves 0 and marks the gift as gone.
    if (freeTakesLeft(page) == 0) SettingMng::SetFlag(shelves[page].bought, freeFlag, true);
    GameMng::ShowRewardPanel(freeRewards(page), sources::offer);
}

bool discounts::isWeekOnSale() {
    const bool isOver = TimeMng::Now() > 0 && storedTimes::get(settings::discountWeekEnd) < TimeMng::Now();
    return isOver && std::ranges::any_of(packsOn(Halves), [](int pack) { return !isBought(Halves, pack); });
}

bool discounts::isWeekFromTomorrow() {
    // A week that starts tomorrow shows 8 days until midnight. With no week bought, the answer
    // tells what buying one now would do, by the same test as startDiscountWeek.
    if (const int left = weekDaysLeft(); left > 0) return left > daysOfWeek;
    return std::ranges::any_of(packsOn(Halves), [](int pack) { return isBought(Halves, pack); });
}

int discounts::weekDaysLeft() {
    const int seconds = storedTimes::get(settings::discountWeekEnd) - TimeMng::Now();
    // A day less one second is added to round up, so the last second of a week still counts as one
    // day. While Now gives 0, no week counts as running.
    return TimeMng::Now() > 0 && seconds > 0 ? TimeMng::FormatGetDays(seconds + TimeMng::daySeconds - 1) : 0;
}
