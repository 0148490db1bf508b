#pragma once
#include <string>

// Where play brings more of something, in the words of the buttons that lead there: "Daily Errands: Feeding
// Time". Empty while that is closed, and for what comes from nowhere in particular.
std::string whereFrom(int item);
