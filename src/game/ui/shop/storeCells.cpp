/*
 * Fills the cells of the store: diamonds for money, gold for diamonds or adverts, and a daily
 * shelf of mixed goods. Each kind of cell builds on StoreCell and sets its title, item, badge and
 * price button anew when the save changes. What is sold, how much and how often comes from
 * storeGoods; the helpers at the top turn that into a button's price, limit and waiting time. On
 * the daily shelf VarietyStoreView does the redrawing and calls Init on its cells.
 */
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/itemTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/payments.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/tour/marks.h"
#include "game/player/ItemMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/offerDelivery.h"
#include "game/rules/offers/storeGoods.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/shop/offers/discountText.h"

// Things on the store's shelves: what it is, how many, and its price below.
namespace {
using storeGoods::Treat;

// An item without a row in the table gets an empty name, so callers need no check of their own.
std::string nameOf(int item) {
    const ItemTable* const row = ExcelDB::Instance().ItemTable(item);
    return row ? std::string(row->Name) : "";
}

// A clock of zero or less counts as unknown, and then a tip appears instead of an advert.
void watchFor(const Treat& treat) {
    if (TimeMng::Now() <= 0)
        return Util::ShowTip(tips::clockUnknown);  // nobody knows when the next one comes
    GameMng::WatchAds({noOwner, [treat] { treat.takeForAdvert(); }}, treat.name, false, true);
}

// The button is used again at each redraw, so both branches set price, limit and waiting time.
// Leaving one out would keep the value of the earlier state.
void offerTreat(PriceButton& button, const Treat& treat) {
    showMark(button.object(), Mark::Ready, treat.rule.isFree());
    if (treat.rule.isFree()) {
        button.offer(Price::free(), [treat] { treat.takeFree(); });
        button.closeUntil(0);  // yesterday's last advert may have been a minute ago
        return button.limit(1);
    }
    button.offer(Price::advert(), [treat] { watchFor(treat); });
    button.limit(treat.rule.advertsLeft());
    // With an unknown clock the button stays open, so a tap still reaches watchFor and the player
    // reads why there is no advert.
    button.closeUntil(TimeMng::Now() > 0 ? treat.rule.opensAt() : 0);
}

// No diamonds leave the store by a stray tap.
void offerGold(PriceButton& button, int diamonds, int gold) {
    // Holds copies of both numbers, so the player gets the amount that was named in the question
    // even if the cell has been redrawn since.
    const auto buy = [diamonds, gold] { storeGoods::BuyGold(diamonds, gold); };
    // The tap only opens the spending panel; the purchase is handed to it as the action to run.
    button.offer(Price::things(items::diamonds, diamonds), [=] {
        open(panels::spending,
             LocalLanguage::GetTipsFormat(tips::valueOf, nameOf(items::gold), Util::FormatNum(gold)),
             rewards::text(items::diamonds, diamonds), {noOwner, buy});
    });
}
}  // namespace

class StoreCell : public Component {
public:
    FIELDS(title, item, badge, price)

protected:
    // Switches the badge's parent, so that the frame disappears together with the empty text.
    void showBadge(const std::string& words) {
        badge->object().parent()->setActive(!words.empty());
        badge->setText(words);
    }

    Text* title = nullptr;
    AwardItemView* item = nullptr;
    Text* badge = nullptr;
    PriceButton* price = nullptr;
};

// ---- diamonds for money ----

class StoreDiamItemCtrl : public StoreCell {
public:
    FIELDS_AFTER(StoreCell, iapId)

private:
    void onStarted() override {
        // The price depends on iapId alone and is set once. Refresh is left with what a purchase
        // can change, such as the bonus.
        price->offer(Price::money(iapId));
        redrawWithSave(*this, &StoreDiamItemCtrl::Refresh);
    }
    void Refresh();

    int iapId = 0;
};
COMPONENT(StoreDiamItemCtrl);

void StoreDiamItemCtrl::Refresh() {
    const IapTable* const offer = ExcelDB::Instance().IapTable(iapId);
    const bool hasBonus = offer && isDoubled(*offer);
    // amountInOffer includes the bonus while the offer is doubled. With 160 in total the cell
    // shows 80 and the badge says +80.
    const int amount = amountInOffer(iapId) / (hasBonus ? 2 : 1);
    title->setText(GameMng::GetIapName(iapId));
    item->InitAwardItem(items::diamonds, amount);
    // Must follow InitAwardItem, which is given the count as well and would otherwise have the
    // last word on how it is written.
    item->SetCount(std::to_string(amount));  // who pays money is told exactly
    showBadge(hasBonus ? LocalLanguage::GetTips(tips::firstTimeBonus) + " +" + std::to_string(amount) : "");
}

// ---- gold for diamonds ----

class StoreGoldItemCtrl : public StoreCell {
public:
    FIELDS_AFTER(StoreCell, gemPrice)

private:
    void onStarted() override { redrawWithSave(*this, &StoreGoldItemCtrl::Refresh); }
    void Refresh();

    int gemPrice = storeGoods::goldPrices.first;
};
COMPONENT(StoreGoldItemCtrl);

void StoreGoldItemCtrl::Refresh() {
    const int gold = storeGoods::goldFor(gemPrice);
    title->setText(nameOf(items::gold));
    item->InitAwardItem(items::gold, gold);
    showBadge("");
    // Offered again on each refresh, because the button's action keeps the amount it was given.
    offerGold(*price, gemPrice, gold);
}

// Free once a day, then for adverts, then for diamonds.
class StoreGoldItemAdvCtrl : public StoreCell {
private:
    void onStarted() override { redrawWithSave(*this, &StoreGoldItemAdvCtrl::Refresh); }
    void Refresh();
};
COMPONENT(StoreGoldItemAdvCtrl);

void StoreGoldItemAdvCtrl::Refresh() {
    const Treat gold = storeGoods::gold();
    title->setText(nameOf(gold.item));
    item->InitAwardItem(gold.item, gold.count);
    showBadge("");
    // As long as adverts are left, offerTreat decides between the free portion and an advert;
    // diamonds are asked for only after that.
    if (gold.rule.advertsLeft() > 0) return offerTreat(*price, gold);
    offerGold(*price, storeGoods::goldPrice, gold.count);
    // The same button may still carry the limit and the waiting time of the last advert. Without
    // these two calls the purchase for diamonds could stay closed.
    price->limit(1);
    price->closeUntil(0);
}

// ---- the shelf that is filled anew each day ----

class VarietyStoreItemCtrl : public StoreCell {
public:
    void Init(int idx);

private:
    void BuyItem(const storeGoods::Goods& goods);

    int index = 0;
};
COMPONENT(VarietyStoreItemCtrl);

// Slot 0 is the day's diamonds, taken free or for adverts; the other slots come from goodsIn. It
// runs again at each redraw of the shelf, so it has to set every part of the cell, also for goods
// that are already sold.
void VarietyStoreItemCtrl::Init(int idx) {
    index = idx;
    if (index == 0) {
        const Treat diamonds = storeGoods::diamondsOfDay();
        title->setText(nameOf(diamonds.item));
        item->InitAwardItem(diamonds.item, diamonds.count);
        showBadge("");
        return offerTreat(*price, diamonds);
    }
    const storeGoods::Goods goods = storeGoods::goodsIn(index);
    if (goods.isEquip) {
        const EquipTable* const row = ExcelDB::Instance().EquipTable(goods.id);
        title->setText(row ? row->Name : "");
        item->InitEquipItem(goods.id, goods.count);
    } else {
        title->setText(nameOf(goods.id));
        item->InitAwardItem(goods.id, goods.count);
    }
    // The text gets what is taken off: a discount value of 70 passes 30. Sold goods lose the
    // badge.
    showBadge(goods.isSold ? "" : discountText(100 - goods.discount));
    // Equipment is paid for in diamonds, other goods in gold. BuyItem has to keep to the same
    // rule.
    price->offer(Price::things(goods.isEquip ? items::diamonds : items::gold, goods.price),
                 [this, goods] { BuyItem(goods); });
    price->limit(goods.isSold ? 0 : 1);
    // Who looks at it finds the price there, too.
    item->onTap(goods.isSold ? std::function<void()>() : [this, goods] { BuyItem(goods); });
}

void VarietyStoreItemCtrl::BuyItem(const storeGoods::Goods& goods) {
    // Captures the slot and the id instead of the cell. If slot 2 held item 41 when the purchase
    // began and holds 57 when it ends, nothing is marked as sold.
    const auto sold = [slot = index, id = goods.id] {  // another day's goods may stand there by now
        if (storeGoods::goodsIn(slot).id == id) storeGoods::markSold(slot);
    };
    if (goods.isEquip) return GameMng::ShowEquipBuy(goods.id, goods.count, goods.price, {noOwner, sold});
    // ShowItemBuy takes its price as text, the id of the currency and the amount with a bar
    // between them, while ShowEquipBuy takes a plain number.
    const std::string asked = std::to_string(items::gold) + "|" + std::to_string(goods.price);
    GameMng::ShowItemBuy(goods.id, goods.count, asked, {noOwner, sold});
}

class VarietyStoreView : public Component {
public:
    FIELDS(content, timeText)

private:
    void onStarted() override { redrawWithSave(*this, &VarietyStoreView::RefreshView); }
    void RefreshView();

    // The position in this list is the slot number, so the cell for the day's diamonds must come
    // first.
    std::vector<VarietyStoreItemCtrl*> content;
    Countdown* timeText = nullptr;
};
COMPONENT(VarietyStoreView);

// A new day empties the shelf, and drawing it fills it again.
void VarietyStoreView::RefreshView() {
    // Has to run before the cells are drawn, or they would read the goods from before the reset.
    storeGoods::ResetItems();
    for (std::size_t slot = 0; slot < content.size(); ++slot) content[slot]->Init(static_cast<int>(slot));
    // Without a known clock there is no next day to count down to, so the countdown is hidden.
    timeText->object().setActive(TimeMng::Now() > 0);
    if (TimeMng::Now() > 0) timeText->until(TimeMng::NextDay());
}
