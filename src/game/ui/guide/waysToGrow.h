#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/object/Event.h"

struct Picture;

// What would make the player stronger, and where he does it.
struct WayToGrow {
    std::string advice;
    const Picture* icon = nullptr;
    const Event<>* page = nullptr;         // of the city; none: there is no such way now
    std::function<void()> openThere = {};  // what it takes on that page
};

std::vector<WayToGrow> waysToGrow();  // he has all it takes; the best one first
std::vector<WayToGrow> waysToEarn();  // for who has spent it all
void follow(const WayToGrow& way);    // in the city
void followInCity(WayToGrow way);     // as soon as it is there
bool isLedInCity();                   // and has not arrived yet
