#pragma once
#include <string>
#include <vector>

struct Picture;
struct StageTable;

// Something that opens with the first victory on a stage: a room of the city, a tower or a skill.
struct StageNews {
    std::string name;
    const Picture* icon = nullptr;
};
std::vector<StageNews> newsOf(const StageTable& stage);
