#pragma once

// Presents for tasks, for time and from others, as reasons why an item came or went.
namespace sources {

inline constexpr int regrowth = 11;  // of stamina; also daily profits
inline constexpr int achievement = 14;
inline constexpr int task = 28;
inline constexpr int allTasks = 51;
inline constexpr int mail = 43;
inline constexpr int sevenDayTask = 49;
inline constexpr int referral = 53;
inline constexpr int welcome = 54;
inline constexpr int signIn = 55;
inline constexpr int onlineGift = 56;
inline constexpr int pasture = 59;
inline constexpr int levelPass = 38;
inline constexpr int artifactRunPass = 45;
inline constexpr int chapterPass = 61;
inline constexpr int petRunPass = 64;

}  // namespace sources
