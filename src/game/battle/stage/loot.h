#pragma once

class Random;

struct Loot {
    int item = 0;  // items::nothing for an empty pocket
    int count = 0;
};

// One of the things that a group of DropTable may give, by their weights. Item 0 when there is no such group.
Loot GetDropItem(int group, Random& chance);
