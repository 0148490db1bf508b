#pragma once
#include <string_view>

#include "engine/object/Object.h"

class Template;

// What the player gets, pays or has, side by side.
class RewardRow : public Component {
public:
    FIELDS(reward)
    void show(std::string_view rewards, bool areTaken = false);  // as text, see player/rewards.h
    Object& cellAt(int index) const { return *object().child(index); }

private:
    const Template* reward = nullptr;
};
