#pragma once
#include <string>

#include "engine/base/OrderedMap.h"

struct TMStageTable;

// Night shifts are won one after the other, and each is quiet then. All quiet ones are swept at once, the
// first time in a day for little.
namespace nights {

int quiet();                       // so many
const TMStageTable* next();        // none: all are quiet
bool isOpen(const TMStageTable&);  // the road has come there
OrderedMap<int, float> finds();    // items that may lie there, and how many do on average
int sweepPrice();                  // diamonds for another time today
std::string sweep(bool isDouble);  // counts it, and answers what was found as rewards

}  // namespace nights
