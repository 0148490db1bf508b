#pragma once
#include <string>
#include <vector>

// A present for each of the first seven days, to be had on that day alone, and one more for whoever took them
// all.
namespace newcomerPresents {

inline constexpr int days = 7, last = 8;

enum State { Later, Ready, Taken, Missed };
State stateOf(int present);  // 1 to 8
std::string rewardOf(int present);

std::vector<int> ready();  // two at most: the first one waits for a second day
std::string take();        // marks them, and answers with what is to be granted for them

bool isShown();  // as long as there may be one

}  // namespace newcomerPresents
