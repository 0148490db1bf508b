#pragma once
#include <string>

struct StageTable;

// What the player is told about a stage before he sets out.
namespace stageFacts {

inline constexpr int victoryChest = 2;  // the other two are for holding out
inline constexpr int rewardTaken = 2;

const std::string& rewardOf(const StageTable& stage, int chest);
int minutesFor(const StageTable& stage, int chest);  // to hold out
// Features, a tower and skills that come with the first victory, in words; empty for nothing.
std::string unlocksOf(const StageTable& stage);

}  // namespace stageFacts
