#pragma once
#include "engine/object/Object.h"

// A place where a tower may stand.
class TowerGround : public Component {
public:
    FIELDS(forbidImage)
    int TowerIndex = 0;
    void init(int towerIndex) { TowerIndex = towerIndex; }
    void forbid() { forbidImage->setActive(true); }  // shows that none may

private:
    Object* forbidImage = nullptr;
};
