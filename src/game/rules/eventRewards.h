#pragma once
#include <array>

// What events ask for. Their panels show it, and red dots say when it is reached.
namespace eventRewards {

inline constexpr std::array treasureKeys{1,  2,  3,  5,  8,
                                         11, 16, 20, 25, 30};  // for each further drawer of a board
inline constexpr std::array wheelTurns{5, 15, 25, 35};         // for each chest of the advert wheel
inline constexpr std::array rechargeDays{2, 4, 6, 7};          // for each chest of the recharge week

}  // namespace eventRewards
