#pragma once
#include <vector>

#include "engine/object/Component.h"

struct StageTable;

// The road of one region. The drawing knows where on it stages and errands have their places.
class RegionMap : public Component {
public:
    FIELDS(stages, errands)
    // All that lies on this road, in its order.
    void Init(const std::vector<const StageTable*>& all);
    Vec2 GetStagePos(int order) const;  // of one of them

private:
    std::vector<Vec2> stages, errands;  // places, in the order of the road
    std::vector<Vec2> places;           // by order, from the first one on
    int firstOrder = 0;
};
