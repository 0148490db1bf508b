#pragma once
#include <string>
#include <vector>

#include "engine/object/Event.h"

struct Picture;

// Something that would make the player stronger and that he can pay for at once.
struct WayToGrow {
    std::string advice;
    const Picture* icon = nullptr;
    const Event<>* page = nullptr;  // of the city, where it is done; none: there is no such way now
};

std::vector<WayToGrow> waysToGrow();  // the best one first
// As soon as the city is there.
void showInCity(const Event<>& page);
