#pragma once

namespace tips {

constexpr int qualityName(int upgradeQuality) { return 1169 + upgradeQuality; }  // 1 to 7
constexpr int gemQualityName(int quality) { return 1170 + quality; }             // 0 to 6
constexpr int slotName(int slot) { return 57 + slot; }                           // 1 to 6
constexpr int damageName(int kind) { return 117 + kind; }                        // 1 to 6
inline constexpr int confirm = 1;
inline constexpr int cancel = 1216;
inline constexpr int claim = 1077;
inline constexpr int claimed = 1141;
inline constexpr int free = 1111;
inline constexpr int soldOut = 1115;
inline constexpr int owned = 72;
inline constexpr int inUse = 31;
inline constexpr int nothingYet = 1511;
inline constexpr int buy = 1114;
inline constexpr int home = 2112;
inline constexpr int map = 2003;
inline constexpr int filling = 10;
inline constexpr int highestLevel = 1140;
inline constexpr int level = 2;     // {0}
inline constexpr int unnamed = 51;  // a user id follows
inline constexpr int days = 23;
inline constexpr int endsIn = 1096;  // {0} time
inline constexpr int clockUnknown = 1200;
inline constexpr int limitReached = 1127;  // for today
inline constexpr int allClaimed = 1271;    // just now, or before
inline constexpr int timesLeft = 22;       // {0}
inline constexpr int leftToday = 1488;     // {0}
inline constexpr int chance = 1363;
inline constexpr int valueOf = 12;     // {0} what, {1} how much of it: "Chance: 5%"
inline constexpr int together = 1700;  // {0} and {1} in a row: "Kettle, Level 8"
inline constexpr int seconds = 1701;   // {0}
inline constexpr int metres = 1702;    // {0}
inline constexpr int perHour = 1703;   // {0}

}  // namespace tips
