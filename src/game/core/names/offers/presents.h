#pragma once

// What comes with offers: rows of SingleRewardTable.
namespace offers {

inline constexpr int helpGift = 26;  // what a beginner gets after a defeat: a row of SingleRewardTable
inline constexpr int freeTea = 1;    // each day: another row there
// What the chests of the daily offers hold, 0 to 2: rows of SingleRewardTable.
constexpr int streakChestReward(int chest) { return 8 + chest; }
// What the presents for those who stay hold, 0 to 8: rows there, too.
constexpr int onlineGift(int index) { return 11 + index; }
// Of the discounts: the free pack of a day or a week, and what the player may choose for each of two places
// in the packs that leave it to him, `pack` from 0.
constexpr int freeDiscount(bool isOfWeek) { return isOfWeek ? 46 : 39; }
constexpr int discountChoice(bool isOfWeek, int pack, int place) {
    return freeDiscount(isOfWeek) + 1 + pack * 2 + place;
}
// What each of the three days of a first recharge brings, all from 0: rows there, too.
constexpr int welcomeReward(int type, int day) { return 30 + type * 3 + day; }

// Of the recharge week, for a small or a larger purchase: its days, from 1, and its chests.
constexpr int rechargeDay(int goal, int day) { return 52 + goal * 7 + day; }
constexpr int rechargeChest(int goal, int chest) { return 67 + goal * 4 + chest; }

}  // namespace offers
