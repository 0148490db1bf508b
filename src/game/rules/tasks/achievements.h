#pragma once
#include <vector>

struct AchievementTable;

// What the player has done in all his life, in chains of steps that ask for more and more. Each step pays
// diamonds, once.
namespace achievements {

inline constexpr int ofMoney = 16;  // a chain; it counts whole coins, not cents

int GetAchievementValue(int id);              // how far the player is with a row of AchievementTable
int settingOf(const AchievementTable& step);  // what it counts when that is no statistic
bool isReady(const AchievementTable& step);

std::vector<int> chains();                   // those with a step left; where one is ready first
const AchievementTable* current(int chain);  // the first step that is not claimed; null when all are

// These mark what is ready, and answer with the diamonds that are to be granted for it.
int take(const AchievementTable& step);
int takeAll(const std::vector<int>& chains);

}  // namespace achievements
