#pragma once
#include "engine/object/Object.h"

// A place where a tower may stand.
class TowerGround : public Component {
public:
    int TowerIndex = 0;
    void init(int towerIndex) { TowerIndex = towerIndex; }
};
