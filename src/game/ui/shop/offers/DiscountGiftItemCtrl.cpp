/*
 * Fills one OfferCard in two ways: showFree for the gift of a page, showPack for a pack that costs
 * money. Both give the card its picture, words and rewards, then tell its button what a press
 * does, how many times it may be used and from when, and call showChoices for the places with
 * chosen items. The component keeps no offer of its own, so a changed count or choice appears with
 * the next call.
 */
#include "game/ui/shop/offers/DiscountGiftItemCtrl.h"

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/adverts.h"
#include "game/core/names/offers.h"
#include "game/core/names/tips/counts.h"
#include "game/core/names/tips/offers.h"
#include "game/core/names/tips/payments.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/offers/OfferCard.h"
#include "game/ui/parts/rowLooks.h"
#include "game/ui/shop/offers/offerPicture.h"

COMPONENT(DiscountGiftItemCtrl);

namespace {
// On the Always page the hero sword is the exception: it falls through to the last line and, as
// the page is not Week, reads as once per day.
std::string howOften(discounts::Page page, int pack) {
    if (page == discounts::Always && pack != offers::heroSword)
        return LocalLanguage::GetTips(pack == offers::epicGem ? tips::soldOnce : tips::eachSevenDays);
    return LocalLanguage::GetTips(page == discounts::Week ? tips::oncePerWeek : tips::oncePerDay);
}

// Item goes before DailyItem, which is used when Item is empty. A pack without a table row gives
// an empty text.
std::string rewardsOf(int pack) {
    const IapTable* const offer = ExcelDB::Instance().IapTable(pack);
    return !offer ? "" : offer->Item.empty() ? offer->DailyItem : offer->Item;
}
}  // namespace

OfferCard& DiscountGiftItemCtrl::card() const { return *find<OfferCard>(); }

void DiscountGiftItemCtrl::showFree(discounts::Page page) {
    // Were freeTakes 3, then 3 left would show the count and a free button, 2 or 1 would show no
    // words and an advert button, and 0 would show how often the gift comes back.
    const int left = discounts::freeTakesLeft(page);
    const std::string words = left == discounts::freeTakes
                                  ? LocalLanguage::GetTipsFormat(tips::timesLeft, left)
                              : left > 0 ? ""  // the button says it
                                         : howOften(page, 0);
    card().show({offerPicture(page == discounts::Week ? "free-week" : "free-day"),
                 LocalLanguage::GetTips(tips::freeGift), words, discounts::freeRewards(page)});
    card().button().offer(left == discounts::freeTakes ? Price::free() : Price::advert(),
                          [this, page] { takeFree(page); });
    card().button().limit(left);
    card().button().closeUntil(0);
    setLook(*find<Image>(), left == discounts::freeTakes ? RowLook::ready : RowLook::plain);
    // The empty choice hides what an earlier pack may have left in the two places.
    showChoices(0, false, {});
}

void DiscountGiftItemCtrl::takeFree(discounts::Page page) {
    if (discounts::freeTakesLeft(page) == discounts::freeTakes) return discounts::takeFree(page);
    // The callback holds the page alone and names no owner, so it does not need this card when the
    // advert ends.
    GameMng::WatchAds({noOwner, [page] { discounts::takeFree(page); }}, adverts::dailyPack, false, true);
}

void DiscountGiftItemCtrl::showPack(discounts::Page page, int pack, const discounts::Choice& chosen,
                                    std::function<void(int place)> choose) {
    // The first place speaks for both: a pack with an empty pool there is not announced as one
    // with a choice.
    const bool isBought = discounts::isBought(page, pack), hasChoice = !discounts::poolOf(pack, 0).empty();
    const std::string asksToChoose =
        hasChoice && !isBought ? LocalLanguage::GetTips(tips::twoOfChoice) + " " : "";
    card().show({offerPicture(pack), GameMng::GetIapName(pack), asksToChoose + howOften(page, pack),
                 rewardsOf(pack)});
    // Pack and choice are copied into the handler. A press buys what was chosen when the card was
    // drawn, so a new choice needs a new showPack.
    card().button().offer(Price::money(pack), [pack, chosen] { discounts::buy(pack, chosen); });
    card().button().limit(isBought ? 0 : 1);
    card().button().closeUntil(discounts::onSaleFrom(pack));
    setLook(*find<Image>(), RowLook::plain);
    showChoices(pack, isBought, chosen);
    // The button and the item shown upon it ask the same question, so a tap on either works. One
    // index serves both lists, so choices must be at least as long as btnChoose.
    for (int place = 0; place < static_cast<int>(btnChoose.size()); ++place) {
        const auto ask = [choose, place] { choose(place); };
        btnChoose[place]->onClick(ask);
        choices[place]->onTap(ask);
    }
}

void DiscountGiftItemCtrl::showChoices(int pack, bool isBought, const discounts::Choice& chosen) {
    for (int place = 0; place < static_cast<int>(btnChoose.size()); ++place) {
        // A bought pack loses its buttons but keeps the chosen items in view.
        btnChoose[place]->object().setActive(!isBought && !discounts::poolOf(pack, place).empty());
        choices[place]->object().setActive(!chosen[place].empty());
        if (!chosen[place].empty()) choices[place]->InitWithString(chosen[place]);
    }
}
