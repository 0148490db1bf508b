#pragma once

// What is sold for money: rows of IapTable that the rules know. All others are known by their type only.
namespace offers {

inline constexpr int runningSeconds = 10800;  // of those that begin at certain moments

inline constexpr int smallestPurse = 1;  // their prices are also what a day of the recharge week asks for
inline constexpr int smallPurse = 2;
inline constexpr int largestPurse = 6;
inline constexpr int levelPass = 7;  // the plain one of each pass; that with sugar follows it
inline constexpr int artifactRunPass = 89;
inline constexpr int chapterPass = 125;
inline constexpr int petRunPass = 127;
inline constexpr int firstPiggyBank = 21;
inline constexpr int monthCard = 45;
inline constexpr int artifactBoxes = 60;  // ten, and thirty days for the better ones
inline constexpr int failure = 61;
inline constexpr int failureAgain = 88;
inline constexpr int firstBookmarks = 74;  // packs to revive with, the smallest first
inline constexpr int lastBookmarks = 80;
inline constexpr int sevenDayCard1 = 93;
inline constexpr int sevenDayCard2 = 94;
inline constexpr int goldDraws = 91;  // offered when one is short of that
inline constexpr int gemDraws = 92;
inline constexpr int rerolls = 97;
inline constexpr int sweets = 98;
inline constexpr int heroSword = 99;
inline constexpr int epicGem = 100;
inline constexpr int discountWeek = 117;  // all discounts of a day, for seven days
inline constexpr int treasureKeyRing = 131;
inline constexpr int treasureKeyBelt = 132;

// ---- rows that stand side by side ----
inline constexpr int firstGold = 64;
inline constexpr int lastGold = 70;
constexpr int crown(int number) { return 45 + number; }        // 1 to 3
constexpr int tea(int cup) { return 55 + cup; }                // 1 to 3, and 4 for all of them
constexpr int firstRecharge(int type) { return 101 + type; }   // 0 to 2
constexpr int discountOfDay(int flag) { return 102 + flag; }   // flags 2 to 6 in their setting
constexpr int discountOfWeek(int flag) { return 107 + flag; }  // 2 to 6
constexpr int discountOfEver(int flag) { return 113 + flag; }  // 1 to 3
constexpr int newcomer(int gift) { return 118 + gift; }        // 0 to 6
inline constexpr int opensSecondThoughts = 14;                 // whoever has spent its price sees them
constexpr int secondThoughts(int pack) { return 84 + pack; }   // 0 to 3
constexpr int thanks(int pack) { return 71 + pack; }           // 0 to 2
constexpr int superGift(int pack) { return 81 + pack; }        // 0 to 2
constexpr int relay(int flag) { return 115 + flag; }           // 20 to 27
inline constexpr int firstChosenFlag = 4;  // from here on a discount holds what the player chooses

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

// IapTable::Type: what happens when it is bought, beside giving what it holds.
enum Type {
    Plain = 0,
    Purse = 1,  // of diamonds, twice as many the first time
    LevelPass = 2,
    StagePack = 3,
    Card = 4,  // pays each day
    PiggyBank = 5,
    ArtifactPoints = 8,
    Triggered = 9,
    Relay = 10,
    ArtifactRunPass = 11,
    Gold = 12,
    SevenDayCard = 13,
    Discount = 14,
    ChapterPass = 15,
    PetRunPass = 16,
    Newcomer = 17,
    FirstRecharge = 18
};

}  // namespace offers
