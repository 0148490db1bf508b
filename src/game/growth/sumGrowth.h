#pragma once
#include "game/growth/AttributeSet.h"
#include "game/growth/PlayerAttr.h"

// What a hero has from all that has grown.
struct Growth {
    AttributeSet base, added;
    TimedAttack timedAttack;
    bool hasPet = false;
};
Growth sumGrowth(int uid, Values values);
