#pragma once
#include <vector>

#include "engine/base/Color.h"

struct StageTable;

// Each boss leaves some luggage: a pack for money that is sold once.
namespace stagePacks {

// Stages whose pack can be bought now. Of those with the same in it there is one: the next follows it.
std::vector<int> onSale();
bool hasOneLike(int stage);  // the player has bought the same elsewhere
// Where the last region ended that the player has gone through.
const StageTable* ofLastRegion();

// The first five stages show the fifth's boss.
const StageTable* lookOf(int stage);
Color colourOf(const StageTable& stage);  // behind its boss
void buy(int stage);

}  // namespace stagePacks
