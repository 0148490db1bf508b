#pragma once
#include <string>

struct StageTable;

// What the player is told about a stage before he sets out.
namespace stageFacts {

inline constexpr int victoryChest = 2;  // the other two are for holding out
inline constexpr int rewardTaken = 2;

const std::string& rewardOf(const StageTable& stage, int chest);
std::string payOf(const StageTable& stage);          // of each victory, when the chests are empty
int minutesFor(const StageTable& stage, int chest);  // to hold out
// Features, a tower and skills that come with the first victory, in words; empty for nothing.
std::string unlocksOf(const StageTable& stage);

// The last victory was the first one over the boss of a region: another country begins.
bool hasReachedRegion();

}  // namespace stageFacts
