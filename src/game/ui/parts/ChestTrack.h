#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/object/Component.h"

class Slider;
class Template;
class Text;

// Points on a way with chests, which open where they are reached.
class ChestTrack : public Component {
public:
    FIELDS(bar, way, points, chest)

    struct Chest {
        int at;  // so many points
        std::string reward;
        bool isClaimed;
    };
    // `claimed` gets the place in the list of one that has just been opened and paid: mark it.
    void show(int value, const std::vector<Chest>& chests, std::function<void(int index)> claimed);

private:
    void place(Object& cell, const Chest& one, float share) const;

    Slider* bar = nullptr;
    Object* way = nullptr;
    Text* points = nullptr;
    const Template* chest = nullptr;
    std::vector<int> states;  // of the boxes, so that one that is just opening is left alone
};
