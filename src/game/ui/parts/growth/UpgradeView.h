#pragma once
#include <string_view>
#include <vector>

#include "game/ui/parts/growth/AttrRow.h"

class Template;

// What the next level changes, and what it takes.
class UpgradeView : public Component {
public:
    FIELDS(rows, costs, row, need)
    // cost: plain items, see player/rewards.h; none when there is no next level.
    void show(const std::vector<AttrRow::Facts>& changes, std::string_view cost);

private:
    Object* rows = nullptr;
    Object* costs = nullptr;
    const Template* row = nullptr;
    const Template* need = nullptr;
};
