#pragma once
#include "engine/base/Vec2.h"

class Object;

// A finger or the mouse, as hooks see it.
struct Pointer {
    int finger = 0;  // 0 is the mouse or the first finger
    Vec2 place;      // on the canvas
    Vec2 moved;      // since the last call
    Vec2 pressedAt;
    float heldSeconds = 0.0f;  // real time
    Object* pressed = nullptr;
};
