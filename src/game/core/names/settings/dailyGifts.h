#pragma once

namespace settings {

constexpr int streakChest(int chest) { return 5114 + chest; }  // 0 to 2
inline constexpr int streakStart = 5117;
inline constexpr int streakDays = 5118;
constexpr int dailyGift(int gift) { return 5119 + gift; }  // 0 to 4
inline constexpr int dailyGiftsEnd = 5124;
inline constexpr int dailyGiftsShown = 5125;
inline constexpr int streakLeftOver = 5141;     // flags: chests that wait in the mail ...
inline constexpr int streakLeftOverEnd = 5142;  // ... until then

}  // namespace settings
