/*
 * Saves up small gains of health until together they are worth telling; a big one is told at once.
 */
#include "game/battle/LivingObject.h"

#include <utility>

#include "engine/base/numbers.h"
#include "engine/object/World.h"

int LivingObject::gainToTell(float hp) {
    constexpr float felt = 0.05f;  // share of all health
    constexpr double pause = 1.0;  // seconds
    const double now = World::current().seconds();
    untoldGain += hp;
    // With maxHp 100, gains of 2, 2 and 2 are told as 6, if a second has passed since the last
    // telling.
    if (hp < felt * maxHp && (untoldGain < felt * maxHp || now < gainToldAt + pause)) return 0;
    gainToldAt = now;
    return roundDown(std::exchange(untoldGain, 0.0f));
}
