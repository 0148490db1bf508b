#pragma once
#include <string>
#include <string_view>
#include <vector>

struct Picture;

// An attribute as growth tables give it, ready to be read.
struct Gift {
    int attribute = 0;
    std::string name;
    std::string number;  // "1.2"
    std::string value;   // "+1.2%"
};
std::vector<Gift> readGifts(std::string_view text);  // "attribute|value,..."
