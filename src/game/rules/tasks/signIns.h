#pragma once
#include <string>
#include <vector>

struct SgininRewardTable;

// Coming to work: seven presents, one a day, then from the start. Missed days are not lost. Five chests wait
// for those who have come often, once in a lifetime.
namespace signIns {

inline constexpr int days = 7;

int signedDays();              // 0 to 7; the day after the seventh it is 0 again
bool isDue();                  // the next one can be signed now
std::string present(int day);  // as a reward

using Chests = std::vector<const SgininRewardTable*>;  // TimeValue: for so many days in all
Chests chests();
int total();
bool isClaimed(const SgininRewardTable& chest);

// These mark what is due, and answer with what is to be granted for it; nothing when nothing is.
std::string sign();  // with the chests that open for it
std::string take(const SgininRewardTable& chest);

}  // namespace signIns
