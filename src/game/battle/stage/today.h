#pragma once
#include <string>
#include <vector>

// One thing that is different from the road: on a bad day, or where a stage is played at a difficulty.
struct TodaysChange {
    std::string icon;  // of the kind challengeEffect
    std::string name, words;
    bool isBurden = true;
    int badDay = 0;  // one of names/badDays.h, if it is
};

std::vector<TodaysChange> changesOfToday();

// Each difficulty has the rules of the one before it, and two more.
constexpr int rulesOfDifficulty(int difficulty) { return difficulty < 0 ? 0 : 2 * difficulty + 1; }
TodaysChange ruleOfDifficulty(int index);
