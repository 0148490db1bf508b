#pragma once
#include <fstream>
#include <string>

// What the game holds at the moment, or another process.
inline int memoryInMegabytes(const std::string& process = "self") {
    std::ifstream pages("/proc/" + process + "/statm");
    int all = 0, resident = 0;
    pages >> all >> resident;
    return resident * 4 / 1024;
}
