#pragma once
#include "game/battle/DamageArea.h"

// A puddle: hurts all that stand in it at once, then waits.
class PosionZoneCtrl : public DamageArea {
public:
    void init(bool isOurs, const Strike& does, float seconds, float interval);
};
