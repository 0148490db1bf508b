#pragma once
#include <vector>

#include "game/growth/Companion.h"
#include "game/ui/parts/growth/AttrRow.h"

class FigureStand;

// How pets and clothes look on panels, and what they say of themselves.
namespace companionLooks {

void stand(FigureStand& place, Companion companion, float size = 1.0f);

// What it gives the hero: now, and with its next star.
std::vector<AttrRow::Facts> gifts(Companion companion, bool withNext = false);

// What it lends in battle.
struct Skill {
    const Picture* icon = nullptr;  // none: it lends nothing
    std::string name, words;
    std::string replaces{};  // clothes say which of Wren's own skills has to make room
    int level = 0;
};
Skill skill(Companion companion, bool withNext = false);

}  // namespace companionLooks
