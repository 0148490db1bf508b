#pragma once
#include <string_view>
#include <utility>

#include "game/rules/offers/DailyTreat.h"

// What the store has beside offers and parcels. All that pays or books also grants, in one go.
namespace storeGoods {

// Something that adverts bring.
struct Treat {
    DailyTreat rule;
    int item, count;
    std::string_view name;   // for the record of adverts
    bool isOnShelf = false;  // of the day: the free one counts for its tasks

    void takeFree() const;
    void takeForAdvert() const;
};

// ---- gold ----
inline constexpr int goldPrice = 25;  // diamonds, once the adverts are used up
Treat gold();
inline constexpr std::pair goldPrices{60, 300};  // of what is always there
int goldFor(int diamonds);                       // the further he has come, the more
void BuyGold(int diamonds, int gold);
bool hasRoomForGold(int more);  // far down the road a purse can be full; then a tip says so

// ---- a shelf that is filled anew each day: diamonds for nothing in slot 0, and seven things to buy ----
inline constexpr int slots = 8;
Treat diamondsOfDay();

struct Goods {
    int id, count, price, discount;  // count: the quality of equipment; discount: percent of the full price
    bool isEquip, isSold;
};
void ResetItems();  // unless today's goods are there
Goods goodsIn(int slot);
void markSold(int slot);

}  // namespace storeGoods
