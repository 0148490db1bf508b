/*
 * Numbers of the texts for mail, notices and the age of a message; those marked {0} need a count
 * from the caller.
 */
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
// The ages run from coarse to fine, 235 to 238, and the last, justNow, has no count to fill in.
inline constexpr int daysAgo = 235;     // {0}
inline constexpr int hoursAgo = 236;    // {0}
inline constexpr int minutesAgo = 237;  // {0}
inline constexpr int justNow = 238;
inline constexpr int comeBack = 96;  // a note on the phone's screen

}  // namespace tips
