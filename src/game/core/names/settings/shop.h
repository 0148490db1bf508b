#pragma once

namespace settings {

// ---- shops ----
inline constexpr int goldBoughtToday = 40;
inline constexpr int varietyAdvertWait = 43;  // until then
inline constexpr int goldAdvertWait = 44;
inline constexpr int varietyDrawnToday = 1012;  // 0: the store draws its goods anew

constexpr int varietyBought(int slot) { return 1001 + slot; }
// Four numbers say what lies in a slot: `field` 0 to 3.
constexpr int varietyContents(int slot, int field) { return 1011 + field * 10 + slot; }
constexpr int offerCount(int offer) { return (offer <= 100 ? 1800 : 7000) + offer; }
constexpr int purseDoubled(int purse) { return 28 + purse; }  // 1 to 6
inline constexpr int deliveredOrder = 6397;                   // the last one that was paid and is here
constexpr int arenaGoodsBought(int goods) { return 5490 + goods; }

// ---- hidden treasure ----
inline constexpr int treasureBoard = 86;       // flags: cells 1 to 9, and 10 for the last chest
inline constexpr int treasureCrowns = 87;      // flags
inline constexpr int treasureKeysBought = 88;  // today
inline constexpr int treasureKeysFound = 89;
inline constexpr int treasureEnd = 6401;       // of the event to which all this belongs
inline constexpr int treasureKeyRings = 5682;  // bought: offer 131 ...
inline constexpr int treasureKeyBelts = 5683;  // ... and 132

}  // namespace settings
