/*
 * Mirrors a direction at the sides of a field, for each axis on its own.
 */
#include "game/battle/shots/bounce.h"

namespace {
bool turnBack(float place, float from, float to, float& direction) {
    // Only a direction that points outward is turned. A shot that is already past the side but on
    // its way back would otherwise flip at each step and stick there.
    const bool isLeaving = direction < 0.0f ? place <= from : direction > 0.0f && place >= to;
    if (isLeaving) direction = -direction;
    return isLeaving;
}
}  // namespace

bool bounce(Vec2 place, const Rect& field, Vec2& direction) {
    // Both axes are worked out before they are joined, or the second would be skipped in a corner.
    const bool turnsAcross = turnBack(place.x, field.min.x, field.max.x, direction.x);
    const bool turnsUpright = turnBack(place.y, field.min.y, field.max.y, direction.y);
    return turnsAcross || turnsUpright;
}
