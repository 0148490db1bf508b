#pragma once

// What is sold for money: rows of IapTable that the rules know. All others are known by their type only.
namespace offers {

inline constexpr int runningSeconds = 10800;  // of those that begin at certain moments

inline constexpr int artifactBoxes = 60;  // ten, and thirty days for the better ones
inline constexpr int failure = 61;
inline constexpr int failureAgain = 88;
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

}  // namespace offers
