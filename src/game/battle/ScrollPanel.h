#pragma once
#include <vector>

#include "engine/object/Component.h"

// The controller of panels::skillScroll and panels::towerScroll stands in a room above and derives from this.
// It grants all of the skills as it closes.
class ScrollPanel : public Component {
public:
    virtual void init(const std::vector<int>& skills, bool isTowerSkill) = 0;
};
