#pragma once
#include "engine/base/Vec2.h"

// What a boss has held back jumps out where he stood and flies to Wren. It only shows what the victory is
// about to pay. Answers how many seconds that takes.
float throwPrizes(Vec2 from);
