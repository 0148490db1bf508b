#pragma once

namespace settings {

inline constexpr int discountsBought = 5470;  // flags: cleared daily once their week is over
inline constexpr int discountsOfDay = 5471;   // flags
inline constexpr int discountsOfWeek = 5472;  // flags
inline constexpr int discountWeekEnd = 5473;
constexpr int discountAdverts(int type) { return 5644 + type; }

}  // namespace settings
