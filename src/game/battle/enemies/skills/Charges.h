#pragma once
#include <array>
#include <map>

#include "engine/object/Object.h"

// Whose turn it is to cross the field. When a whole crowd did so, its marks would leave no place to go: at
// most two monsters do the same at once, or one that fills half of it, and the others wait.
class Charges : public Component {
public:
    static bool begin(int skill, float seconds, int atOnce = 2);  // false: not yet

private:
    std::map<int, std::array<double, 2>> ends;  // by skill, in the world's seconds
};
