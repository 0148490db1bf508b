/*
 * Plain numbers, each used once in this list, that tell these marks apart.
 */
#pragma once

// Marks on tasks, presents and letters, see growth.h.
namespace redDots {

inline constexpr int sevenDays = 27;
inline constexpr int achievement = 28;
inline constexpr int signIn = 29;
inline constexpr int dailyTask = 31;
inline constexpr int weeklyTask = 32;
inline constexpr int loginReport = 35;
inline constexpr int onlineGift = 100;
inline constexpr int mail = 41;
inline constexpr int notices = 104;
inline constexpr int friendRequest = 77;
inline constexpr int friendStamina = 78;
inline constexpr int publisherEvents = 66;

// Has no row in RedDotTable; settings::redDotDismissed would still give it 6519 + 102 = 6621.
inline constexpr int community = 102;

}  // namespace redDots
