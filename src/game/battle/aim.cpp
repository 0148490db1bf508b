/*
 * Reckons where to aim at a moving creature, with a random direction as the way out when there is
 * none.
 */
#include "game/battle/aim.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/creatureCtrl.h"

Vec2 aimAhead(Vec2 from, const creatureCtrl& target, float speed) {
    const Vec2 centre = target.getCenterPos();
    // Flight time to where it stands now: 10 units at speed 5 lead it by 2 seconds.
    const float seconds = speed > 0.0f ? distance(from, centre) / speed : 0.0f;
    const Vec2 aim = centre + target.GetVelocity() * seconds;
    return aim == from ? anywhereAround(from) : aim;
}

Vec2 anywhereAround(Vec2 place) { return place + direction(BaseGameCtrl::chance().between(0.0f, 360.0f)); }
