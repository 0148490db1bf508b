/*
 * Gives a plain damage area its strike, its lifetime and its interval.
 */
#include "game/battle/zones/PosionZoneCtrl.h"

COMPONENT(PosionZoneCtrl);

void PosionZoneCtrl::init(bool isOurs, const Strike& does, float seconds, float interval) {
    arm(isOurs, does);
    last(seconds);
    repeat(interval);
}
