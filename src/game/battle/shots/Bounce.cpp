/*
 * Reverses a direction at the sides of a rectangle, each axis by itself. Remembering the last side
 * keeps a shot that is still beyond it from being turned outwards again.
 */
#include "game/battle/shots/Bounce.h"

bool Bounce::turn(Vec2 place, const Rect& field, Vec2& direction) {
    // Both axes are worked out before the ||, which would otherwise skip the second one in a
    // corner.
    const bool turnsAcross = turnAlong(place.x, field.min.x, field.max.x, direction.x, across);
    const bool turnsUpright = turnAlong(place.y, field.min.y, field.max.y, direction.y, upright);
    return turnsAcross || turnsUpright;
}

bool Bounce::turnAlong(float place, float from, float to, float& direction, Side& last) {
    const Side reached = place <= from ? First : place >= to ? Second : None;
    // Being in the open does not clear the memory; only turning at the opposite side does.
    if (reached == None || reached == last) return false;
    last = reached;
    direction = -direction;
    return true;
}
