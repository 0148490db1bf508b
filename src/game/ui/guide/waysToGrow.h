#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/object/Event.h"

struct Picture;

// What would make the player stronger, and where he does it.
struct WayToGrow {
    std::string advice;
    const Picture* icon = nullptr;
    const Event<>* page = nullptr;                // of the city; none: there is no such way now
    std::function<void()> openThere = {};         // what it takes on that page
    std::string_view button = {};                 // that does it there, for findControl
    std::string gain = {};                        // "Health: +2,300"
    float worth = 0.0f;                           // for the next battle, see winChance.h
    std::vector<std::pair<int, int>> price = {};  // items that it takes, and how many
};

std::vector<WayToGrow> waysToGrow();  // he has all it takes for each; what helps most comes first
// Whoever follows the first one of these can still follow the others.
std::vector<WayToGrow> payableTogether(std::vector<WayToGrow> all);
std::vector<WayToGrow> waysToEarn();  // for whoever has spent it all
