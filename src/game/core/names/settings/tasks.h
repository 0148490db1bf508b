#pragma once

namespace settings {

inline constexpr int nextSignIn = 20;  // time
inline constexpr int signInDays = 28;  // 0 to 7, then from the start
constexpr int signInDay(int day) { return 910 + day; }
constexpr int signInChest(int row) { return 893 + row; }
constexpr int achievement(int row) { return 300 + row; }
constexpr int report(int row) { return 600 + row; }
constexpr int task(int row) { return 810 + row; }  // daily and weekly ones with their chests
constexpr int sevenDayTask(int row) { return 700 + row; }
constexpr int sevenDayChest(int index) { return 795 + index; }
inline constexpr int reviewsAsked = 77;
inline constexpr int onlineGiftSince = 5146;
inline constexpr int onlineGift = 5147;  // index of the next one

}  // namespace settings
