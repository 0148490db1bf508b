#pragma once
#include "engine/base/Vec2.h"

// Turns what flies back into its field where it has reached a side. True when the direction has changed.
bool bounce(Vec2 place, const Rect& field, Vec2& direction);
