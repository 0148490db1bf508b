#pragma once
#include <string_view>
#include <vector>

// What a drawn count may be, and how often: "100:7#500:3" is 100 in seven of ten cases. A plain number is its
// only choice.
struct CountChoice {
    int value, weight;
};
std::vector<CountChoice> countChoices(std::string_view count);
int sumOfWeights(const std::vector<CountChoice>& choices);
float meanCount(std::string_view count);
