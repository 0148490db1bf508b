#pragma once

// What must not come twice, and what is given but still to be handed out.
namespace settings {

inline constexpr int bookedMarks = 32;
constexpr int booked(int place) { return 30000 + place; }  // marks of answers that are in this save; 0: free

inline constexpr int keptRewardNumbers = 1000;
constexpr int keptReward(int place) { return 30100 + place; }  // reward entries, as keptRewards writes them

}  // namespace settings
