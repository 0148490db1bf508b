/*
 * Puts together the store's seven offers of a day from three pools: items sold in shops, weapons
 * and other gear. Each offer draws its discount and its ware independently, so the same ware can
 * turn up twice. If one pool is empty there are no offers at all, which also keeps anyOf from
 * drawing out of an empty list.
 */
#include <vector>

#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/itemTables.h"
#include "game/core/names/items.h"
#include "game/core/names/rewards.h"
#include "game/growth/EquipManager.h"
#include "game/player/ItemMng.h"
#include "game/player/rewards.h"

namespace {
constexpr int soldInShops = 7;  // ItemTable::Type

int anyOf(const std::vector<int>& ids) { return ids[ItemMng::chance.below(static_cast<int>(ids.size()))]; }
int discount() { return 10 * ItemMng::chance.between(5, 9); }

EquipManager::ShopItemStruct material(const std::vector<int>& items) {
    // Three bundles at 70 percent are 15 items for 3 * 100 * 70 = 21000 gold.
    const int bundles = ItemMng::chance.between(1, 5), share = discount();
    return {items::gold, bundles * 100 * share, share, rewards::Item, anyOf(items), 5 * bundles};
}

// `factor`: of the discount, which is the price in diamonds.
EquipManager::ShopItemStruct gear(const std::vector<int>& kinds, float factor, int count) {
    // At 70 percent and a factor of 2.5 the price is 175 diamonds. `count` is the quality of the
    // piece here, not a number of pieces.
    const int share = discount();
    const int price = cutToZero(static_cast<float>(share) * factor);
    return {items::diamonds, price, share, rewards::Equip, anyOf(kinds), count};
}
}  // namespace

std::vector<EquipManager::ShopItemStruct> EquipManager::RandomShopItem() {
    std::vector<int> items, weapons, others;
    for (const ItemTable& item : ExcelDB::Instance().ItemTable()) {
        if (item.Type == soldInShops) items.push_back(item.Id);
    }
    for (const EquipTable& kind : ExcelDB::Instance().EquipTable()) {
        // Only kinds that exist from quality 1 on, as the cheaper offers are of that quality.
        if (kind.MinQuality == 1) (kind.Type == weaponSlot ? weapons : others).push_back(kind.Id);
    }
    if (items.empty() || weapons.empty() || others.empty()) return {};
    constexpr float nearly80Percent = 0.79999995f;  // so that 50 costs 39
    return {
        material(items),       material(items),
        material(items),       gear(weapons, nearly80Percent, 1),
        gear(others, 0.5f, 1), gear(weapons, 2.5f, 2),
        gear(others, 1.5f, 2),
    };
}
