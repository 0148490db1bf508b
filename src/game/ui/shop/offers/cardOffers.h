#pragma once
#include <string>

// Cards are bought once, or for a month, and pay each day.
namespace cardOffers {

std::string rewardsOf(int offer);  // all that comes at once, see player/rewards.h
std::string dailyOf(int offer);
bool isOwned(int offer);  // a month that has ended is not

}  // namespace cardOffers
