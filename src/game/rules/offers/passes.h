#pragma once
#include <array>
#include <string>
#include <vector>

// Four ways through the game, with a reward on each step for everybody. Whoever buys the pass of a way has a
// second one there, and a third one with sugar: also on steps that he has long behind him.
namespace passes {

enum Way { Level, Attic, Road, Garden };  // the last three as in TokenTable::Type
enum Tier { Free, Plain, Sugar };
inline constexpr int ways = 4, tiers = 3;

struct Step {
    int id = 0;     // a row of its table
    int needs = 0;  // see reached()
    std::array<std::string, tiers> rewards;
};

std::vector<Step> stepsOf(Way way);
int reached(Way way);  // a level, a stage, or battles won
bool isOpen(Way way);

int offerOf(Way way, Tier tier);  // a row of IapTable; 0: nothing has to be bought
bool isOwned(Way way, Tier tier);
void own(int offer);  // whose pass has been paid
bool isTaken(Way way, Tier tier, const Step& step);
bool isReady(Way way, Tier tier, const Step& step);

int sourceOf(Way way, Tier tier);  // one of names/sources.h
// Counts as taken from now on. The caller hands out what lay there; nothing if it was not ready.
std::string take(Way way, Tier tier, const Step& step);

}  // namespace passes
