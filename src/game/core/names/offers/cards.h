#pragma once

// Cards and passes: what is paid once and gives for days or steps. Rows of IapTable, see offers.h.
namespace offers {

inline constexpr int levelPass = 7;  // the plain one of each pass; that with sugar follows it
inline constexpr int artifactRunPass = 89;
inline constexpr int chapterPass = 125;
inline constexpr int petRunPass = 127;
inline constexpr int monthCard = 45;
inline constexpr int sevenDayCard1 = 93;
inline constexpr int sevenDayCard2 = 94;
constexpr int crown(int number) { return 45 + number; }  // 1 to 3
constexpr int tea(int cup) { return 55 + cup; }          // 1 to 3, and 4 for all of them

}  // namespace offers
