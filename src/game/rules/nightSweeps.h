#pragma once
#include <string>
#include <vector>

// Nights that are quiet are looked after once more: all at once, the first time in a day for little.
namespace nightSweeps {

int quietNights();                 // all that have been won
std::vector<int> finds();          // items that may lie there
int price();                       // diamonds for another time today
std::string sweep(bool isDouble);  // counts it, and answers what was found as rewards

}  // namespace nightSweeps
