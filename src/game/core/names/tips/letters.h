#pragma once

namespace tips {

// ---- mail and notices ----
inline constexpr int received = 48;
inline constexpr int notices = 1184;
inline constexpr int mailDaysLeft = 1187;  // {0}
inline constexpr int mailFailed = 1188;
inline constexpr int mailLate = 4163;
inline constexpr int newMails = 3500;  // {0}
inline constexpr int deleteRead = 3501;
inline constexpr int noConnection = 1190;
inline constexpr int daysAgo = 235;     // {0}
inline constexpr int hoursAgo = 236;    // {0}
inline constexpr int minutesAgo = 237;  // {0}
inline constexpr int justNow = 238;
inline constexpr int comeBack = 96;  // a note on the phone's screen

// ---- from the server; the text of a letter stands right behind its title ----
inline constexpr int welcomeLetter = 2901;
inline constexpr int rankingLetter = 2903;
inline constexpr int referralLetter = 2905;
inline constexpr int leftChestsLetter = 2907;
inline constexpr int lostPresentLetter = 2918;
inline constexpr int officeLetter = 4166;  // somebody has written its text for this player alone
constexpr int regionCard(int region) { return 2948 + 2 * region; }  // 1 to 15
inline constexpr int noticeTitle = 2910;
constexpr int notice(int weekday) { return 2911 + weekday; }  // 0 Sunday to 6 Saturday

}  // namespace tips
