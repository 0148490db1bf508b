#pragma once
#include <array>
#include <string>

// Seven Polite Days. Who spends a little on a day has a present for it, and who spends more a second one.
// Chests wait for several such days in the same week.
namespace rechargeWeek {

enum Goal { Small, Large };
inline constexpr int days = 7;
inline constexpr std::array GearArr{2, 4, 6, 7};

// Begins the next week when one is over. What was earned and never taken is kept for the player.
void renew();
int endsAt();  // Unix seconds
int today();   // 1 to 7
void count(int cents);

int centsFor(Goal goal);
int centsSpent(int day);
int daysReached(Goal goal);
std::string rewardOf(Goal goal, int day);
std::string chestOf(Goal goal, int chest);

enum State { Open, Ready, Taken, Missed };
State stateOf(Goal goal, int day);
std::string take(Goal goal, int day);  // marked; the caller hands it out. Nothing if it is not ready
bool isChestTaken(Goal goal, int chest);
void markChest(Goal goal, int chest);

}  // namespace rechargeWeek
