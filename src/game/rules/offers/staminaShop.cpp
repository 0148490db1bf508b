/*
 * Sells stamina for adverts or diamonds, with daily limits and a price that rises, both worked out
 * from the day's statistics, so that recording a refill is what moves them on.
 */
#include "game/rules/offers/staminaShop.h"

#include <algorithm>

#include "game/core/names/items.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/stats.h"
#include "game/player/ItemMng.h"
#include "game/player/StatMng.h"

namespace {
int today(int statistic) { return StatMng::Get(statistic, StatType::Day); }

// Counts twice: once for the way it was got, which drives limit and price, and once for refills in
// total.
void add(int amount, int source, int statistic) {
    ItemMng::AddItem(items::stamina, amount, source, true);
    StatMng::Record(statistic, 1);
    StatMng::Record(stats::staminaRefills, 1);
}
}  // namespace

int staminaShop::advertsLeft() { return std::max(Config::PowerAdCount - today(stats::staminaForAdverts), 0); }

int staminaShop::purchasesLeft() {
    return std::max(Config::Diam2PowerCount - today(stats::staminaForDiamonds), 0);
}

int staminaShop::price(int later) {
    // The first costs 100, the second 200, and from the tenth on it stays at 1000.
    return std::min(100 * (today(stats::staminaForDiamonds) + later) + firstPrice, 1000);
}

void staminaShop::takeForAdvert() {
    if (advertsLeft() > 0) add(forAdvert, sources::advert, stats::staminaForAdverts);
}

void staminaShop::buy() {
    // Read before add(), which raises the day's count and with it the price.
    const int diamonds = price();
    if (purchasesLeft() == 0 || !ItemMng::CheckItem(items::diamonds, diamonds, true)) return;
    ItemMng::AddDiamond(-diamonds, sources::staminaForDiamonds, true);
    add(forDiamonds, sources::staminaForDiamonds, stats::staminaForDiamonds);
}
