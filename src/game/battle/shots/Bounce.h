#pragma once
#include "engine/base/Vec2.h"

// Turns a shot back where it reaches a side of its field, but never twice in a row at the same one.
class Bounce {
public:
    // True when the direction has changed.
    bool turn(Vec2 place, const Rect& field, Vec2& direction);

private:
    enum Side { None, First, Second };
    static bool turnAlong(float place, float from, float to, float& direction, Side& last);

    Side across = None, upright = None;  // where it has turned last
};
