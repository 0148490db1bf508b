#pragma once
#include "engine/base/Vec2.h"

class creatureCtrl;

// Where a shot of that speed meets the creature if it goes on as it goes now. Never `from` itself, since a
// shot needs a way to fly.
Vec2 aimAhead(Vec2 from, const creatureCtrl& target, float speed);
// One unit away, on a random side.
Vec2 anywhereAround(Vec2 place);
