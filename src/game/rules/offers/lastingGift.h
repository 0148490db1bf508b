#pragma once
#include <string>

struct Picture;

// Attack, health and the like for good, as rewards name it: by a row of ChallengeAttrTable.
struct LastingGift {
    LastingGift(int row, int amount);

    int attribute = 0;  // 0: there is no such gift
    const Picture* icon = nullptr;
    std::string name;
    std::string value;  // "+3"
    std::string words() const { return name + " " + value; }
};
