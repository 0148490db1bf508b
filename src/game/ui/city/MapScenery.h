#pragma once
#include <vector>

#include "engine/object/Component.h"

struct Picture;

// What stands beside the road on one page of the map.
class MapScenery : public Component {
public:
    FIELDS(pictures)
    void plant(int region, float height);

private:
    void place(Vec2 feet, int picture);

    std::vector<const Picture*> pictures;
};
