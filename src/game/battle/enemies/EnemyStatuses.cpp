/*
 * Keeps the timed effects on a monster and wears down those it gets used to. CountDown lowers the
 * clocks; the rates stay stored, so pace and damageRate look at the clock before they use a rate.
 */
#include "game/battle/enemies/EnemyStatuses.h"

#include <algorithm>

#include "engine/base/runDown.h"
#include "game/core/PoolMng.h"

namespace {
// Resistance returns to its start after so many.
constexpr int mostResisted = 60;
constexpr float wornEachTime = 0.2f;
}  // namespace

float Resistance::weaken(float effect) {
    // In a Night fight a weakening within the pause isn't counted, though the rate still wears
    // below.
    if (!PoolMng::battle.is(Fight::Night) || pause <= 0.0f) ++times;
    if (times >= mostResisted) {
        times = 0;
        rate = 1.0f;
    }
    // Taken before the wear, so the first effect is whole. An effect of 5 with a least rate of
    // 0.05 gives 5, 4, 3, 2, 1 and then 0.25.
    const float left = rate * effect;
    rate = std::max(rate - wornEachTime, least);
    return left;
}

void Resistance::pauseFor(float seconds) { pause = std::max(pause, seconds); }

void EnemyStatuses::countDown(float seconds) {
    runDown(seconds, paralysisTime, vertigoTime, slowTime, warmTime, lightWaveDamageTime, lightDamageTime);
    runDown(seconds, freezeResistance.pause, paralysisResistance.pause, vertigoResistance.pause,
            knockBackResistance.pause);
}

// The one who is fastest counts.
void EnemyStatuses::slowDown(float rate, float seconds) {
    // A slowdown that has run out counts as 0. Of two with the same sign the stronger stays, but a
    // change of sign replaces the old: 0.5 followed by -0.2 gives -0.2.
    const float before = slowTime > 0.0f ? slowRate : 0.0f;
    slowRate = rate > 0.0f ? std::max(before, rate) : std::min(before, rate);
    slowTime = std::max(slowTime, seconds);
}

void EnemyStatuses::SetLightWaveDamage(float rate, float seconds) {
    lightWaveDamageRate = std::max(lightWaveDamageRate, rate);
    lightWaveDamageTime = std::max(lightWaveDamageTime, seconds);
}

void EnemyStatuses::SetLightDamage(float rate, float seconds) {
    lightDamageRate = std::max(lightDamageRate, rate);
    lightDamageTime = std::max(lightDamageTime, seconds);
}

float EnemyStatuses::damageRate() const {
    const float light = lightDamageTime > 0.0f ? lightDamageRate : 0.0f;
    // Both lights add up: 0.2 and 0.3 make 1.5 times the damage.
    return 1.0f + light + (lightWaveDamageTime > 0.0f ? lightWaveDamageRate : 0.0f);
}
