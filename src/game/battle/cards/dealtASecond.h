#pragma once
#include "engine/base/OrderedMap.h"
#include "game/battle/cards/skillChoices.h"

// What a side deals in a second, against a usual crowd: in one number, cards that do different things can be
// compared.
namespace dealtASecond {
// With these skills and habits, by our hero as she is now.
float byHero(const skillChoices::Known& known);
// By all our towers, from how often each of their cards was taken.
float byTowers(const OrderedMap<int, int>& taken);
}  // namespace dealtASecond
