#pragma once
#include <string>

struct EnemyTable;
struct StageTable;

// The road of stages: each row names the next one, and its order counts errands, too.
namespace stages {

inline constexpr int firstWithDifficulties = 5;
inline constexpr int lastOfFirstHour =
    6;  // until then each card is to be felt, and there is time between two

const StageTable* next();          // which the player has not won yet
int resistanceAhead(int element);  // how much less those there take from it, in percent

bool isLastOfRegion(const StageTable& stage);       // where its boss waits
const EnemyTable* bossOf(const StageTable& stage);  // who ends it; none when its waves don't say

// As players know it: "12", or "12-1" and "12-2" for the errands around a stage.
std::string name(const StageTable& stage);
std::string GetStageNameFromOrder(int order);  // stage 1 when there is no such one
std::string progress(int order);               // "12 Amber Gate": how far somebody has come

}  // namespace stages
