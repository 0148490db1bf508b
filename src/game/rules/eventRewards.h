#pragma once
#include <array>

// What events ask for. Their panels show it, and red dots say when it is reached.
namespace eventRewards {

inline constexpr std::array rechargeDays{2, 4, 6, 7};  // for each chest of the recharge week

}  // namespace eventRewards
