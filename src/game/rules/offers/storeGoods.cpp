/*
 * Hands out the store's free and advert rewards, sells gold for diamonds and keeps the shelf of
 * the day. What was bought, drawn or waited for lives in settings, so nothing here holds state.
 * gold() and diamondsOfDay() build a new Treat on each call, and its take methods ask the rule
 * before they grant. For the shelf, ResetItems writes the goods, goodsIn reads them back and
 * markSold books a purchase without charging or granting.
 */
#include "game/rules/offers/storeGoods.h"

#include <limits>

#include "game/core/Config.h"
#include "game/core/RedDot.h"
#include "game/core/Util.h"
#include "game/core/names/adverts.h"
#include "game/core/names/items.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/stats/shop.h"
#include "game/core/names/tips/common.h"
#include "game/growth/EquipManager.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/rules/offers/offerDelivery.h"

namespace {
enum Field { Id, Count, Price, Discount };  // of settings::varietyContents
// Slots from here on hold equipment, so their count is read as a quality and not as a number of
// pieces.
constexpr int firstEquipSlot = 4;

}  // namespace

void storeGoods::Treat::takeFree() const {
    if (!rule.takeFree()) return;
    ItemMng::AddItem(item, count, sources::shop, true);
    // Only the treat on the shelf counts as a purchase; free gold leaves the record alone.
    if (isOnShelf) StatMng::Record(stats::varietyPurchases, 1);
}
// When the advert has ended after midnight, it has brought the free one of the new day.
void storeGoods::Treat::takeForAdvert() const {
    // The free one is tried only if the rule refuses the advert, so one call grants at most once.
    if (rule.takeForAdvert() || rule.takeFree()) ItemMng::AddItem(item, count, sources::advert, true);
}

// ---- gold ----

storeGoods::Treat storeGoods::gold() {
    return {{settings::goldBoughtToday, settings::goldAdvertWait, Config::GoldAdCount},
            items::gold,
            goldByProgress(5000.0f),
            adverts::gold};
}

int storeGoods::goldFor(int diamonds) {
    constexpr float goldOfDiamond = 240.0f;
    // Progress scales the whole sum: 60 diamonds go in as 240 * 60 = 14400.
    return goldByProgress(goldOfDiamond * static_cast<float>(diamonds));
}

void storeGoods::BuyGold(int diamonds, int gold) {
    // Both checks come before any change, so a full purse costs no diamonds. Room is asked first,
    // and without it the diamonds are not even looked at.
    if (!hasRoomForGold(gold) || !ItemMng::CheckItem(items::diamonds, diamonds, true)) return;
    ItemMng::AddDiamond(-diamonds, sources::shop, true);
    ItemMng::AddItem(items::gold, gold, sources::shop, true);
}

bool storeGoods::hasRoomForGold(int more) {
    // Subtracting from the maximum avoids the overflow that adding both counts could cause. With
    // 2147483000 in the purse, 647 more still fit and 648 do not.
    const bool fits = more <= std::numeric_limits<int>::max() - ItemMng::ItemCount(items::gold);
    if (!fits) Util::ShowTip(tips::highestLevel);
    return fits;
}

// ---- what the store gives away ----

RED_DOT(redDots::storePresent, int shelf) {
    // Shelf 1 asks for the diamonds and shelf 2 for the gold. 0 stands for the whole store and
    // lights up for either; from 3 on there is never a dot.
    const bool isFree[] = {storeGoods::diamondsOfDay().rule.isFree(), storeGoods::gold().rule.isFree()};
    if (shelf > 0) return shelf <= 2 && isFree[shelf - 1];
    return isFree[0] || isFree[1];
}

// ---- the shelf of the day ----

storeGoods::Treat storeGoods::diamondsOfDay() {
    return {{settings::varietyBought(0), settings::varietyAdvertWait, Config::DiamAdCount},
            items::diamonds,
            30,
            adverts::diamonds,
            true};
}

void storeGoods::ResetItems() {
    // Goods already drawn today stay as they are, so this can be called again without changing
    // them.
    if (SettingMng::Get(settings::varietyDrawnToday) > 0) return;
    // Slot 0 belongs to the free diamonds.
    int slot = 1;
    for (const EquipManager::ShopItemStruct& goods : EquipManager::RandomShopItem()) {
        SettingMng::Set(settings::varietyContents(slot, Id), goods.ItemId);
        SettingMng::Set(settings::varietyContents(slot, Count), goods.Count);
        SettingMng::Set(settings::varietyContents(slot, Price), goods.Price);
        SettingMng::Set(settings::varietyContents(slot, Discount), goods.Discount);
        ++slot;
    }
}

storeGoods::Goods storeGoods::goodsIn(int slot) {
    const auto read = [slot](Field field) { return SettingMng::Get(settings::varietyContents(slot, field)); };
    return {read(Id),
            read(Count),
            read(Price),
            read(Discount),
            slot >= firstEquipSlot,
            SettingMng::Get(settings::varietyBought(slot)) > 0};
}

void storeGoods::markSold(int slot) {
    // From now on goodsIn reports the slot as sold, since any count above 0 means that.
    SettingMng::Add(settings::varietyBought(slot), 1);
    StatMng::Record(stats::varietyPurchases, 1);
}
