#pragma once
#include <string>

// Three gifts for newcomers, on sale in their first week. Each is bought once, and pays on that day and on
// the two after it.
namespace welcomeGifts {

inline constexpr int gifts = 3, days = 3;

std::string rewardOf(int gift, int day);  // both from 0
bool isBought(int gift);
int daysTaken(int gift);
int daysReady(int gift);  // so many more can be taken now; 0 while the clock is unknown
bool isOnSale();
bool isShown();       // on sale, or one that was bought still pays
void take(int gift);  // whatever is ready, together

}  // namespace welcomeGifts
