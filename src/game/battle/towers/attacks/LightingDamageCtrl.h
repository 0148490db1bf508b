#pragma once
#include "game/battle/DamageArea.h"

// A bolt that strikes the ground. It gathers there first, and then hurts only as long as it is seen.
class LightingDamageCtrl : public DamageArea {
public:
    FIELDS(bolt)
    void init(bool isOurs, const Strike& does, Vec2 from);  // where the bolt begins

private:
    Object* bolt = nullptr;  // one unit long, to the right
};
