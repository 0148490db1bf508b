#pragma once
#include <fstream>

// What the game holds at the moment.
inline int memoryInMegabytes() {
    std::ifstream pages("/proc/self/statm");
    int all = 0, resident = 0;
    pages >> all >> resident;
    return resident * 4 / 1024;
}
