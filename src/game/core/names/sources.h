#pragma once

// Why an item came or went: the first field of each line of the change log, which the server keeps. Those of
// presents, battles and growth stand in names/sources/.
namespace sources {

inline constexpr int spent = 0;  // in a panel without a source of its own

// ---- draws and boxes ----
inline constexpr int limitedDraw = 1;
inline constexpr int goldDraw = 2;
inline constexpr int gemDraw = 5;
inline constexpr int normalDraw = 8;
inline constexpr int treasure = 7;  // its board and its keys
inline constexpr int chest = 9;     // also boxes of one's choice and the end of a battle
inline constexpr int advertWheel = 52;
inline constexpr int atticBoxes = 70;  // those that tasks fill

// ---- shops and offers ----
inline constexpr int offer = 10;  // what a bought offer holds
inline constexpr int piggyBank = 12;
inline constexpr int shop = 13;
inline constexpr int staminaForDiamonds = 16;
inline constexpr int advert = 17;  // its reward, or the ticket that skips it
inline constexpr int rechargeReward = 42;
inline constexpr int firstRecharge = 44;
inline constexpr int giftCode = 48;
inline constexpr int dailyGift = 50;
inline constexpr int rechargeWeek = 60;
inline constexpr int relayGift = 69;

inline constexpr int debugPanel = 58;

}  // namespace sources
