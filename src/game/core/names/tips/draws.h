#pragma once

namespace tips {

constexpr int drawChances(int kind) { return 1128 + kind; }  // 1 limited, 2 normal, 3 gold
inline constexpr int sureAfter = 1133;                       // {0} draws, {1} quality
inline constexpr int sureNext = 3602;                        // {0} quality
inline constexpr int specialNext = 3603;
inline constexpr int sureSpecial = 3123;       // {0} draws, {1} quality, {2} draws
inline constexpr int draw = 1122;              // {0} parcels
inline constexpr int diamondsLeftThen = 1665;  // {0} diamonds, once other cards are paid
inline constexpr int wornAtOnce = 1664;        // the first gear
inline constexpr int ticketsLeft = 3124;       // {0} item, {1} how many
inline constexpr int buyTickets = 1278;        // {0} missing, {1} diamonds
inline constexpr int wheelTired = 1368;
inline constexpr int keysBought = 185;        // {0} most, {1} bought
inline constexpr int keysFrom = 186;          // {0} offer
inline constexpr int keysTurnedToGold = 190;  // {0} keys, {1} gold
inline constexpr int keysSoldOut = 1636;
inline constexpr int openOne = 3185;
inline constexpr int fillAgain = 3186;
inline constexpr int keyUnderMat = 3187;                       // for an advert
inline constexpr int keyCutAnew = 3188;                        // for diamonds
constexpr int chanceOfRow(int level) { return 3189 + level; }  // 1 to 4; {0} percent

}  // namespace tips
