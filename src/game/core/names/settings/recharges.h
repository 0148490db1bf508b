#pragma once

// What has been paid, and what that has brought.
namespace settings {

inline constexpr int rechargeSteps = 92;  // flags: steps taken, and 10 once the cycle has begun
inline constexpr int rechargeAmount = 93;
inline constexpr int rechargeCycles = 94;
inline constexpr int rechargeEnd = 6402;  // of the event to which these three belong
inline constexpr int rechargeWeekEnd = 5474;
inline constexpr int rechargeWeekClaims = 5475;                 // flags, the next two among them:
inline constexpr int rechargeDayCounted = 23;                   // today's lower target is reached ...
inline constexpr int rechargeDayCountedHigh = 24;               // ... and its higher one
constexpr int rechargeWeekPaid(int day) { return 5475 + day; }  // 1 to 7; hundredths
inline constexpr int rechargeDays = 5483;                       // for the lower target of a day ...
inline constexpr int rechargeDaysHigh = 5484;                   // ... and for the higher one

inline constexpr int firstRechargeShown = 74;
constexpr int firstRechargeDays(int type) {
    return type == 0 ? 56 : 5484 + type;
}  // days claimed; type 0 to 2
constexpr int firstRechargeStart(int type) { return type == 0 ? 5111 : 5486 + type; }

}  // namespace settings
