/*
 * A ray that either flashes in place or sweeps to and fro. init chooses between the two and sets
 * how long it lasts; each physics step then opens the collider for a pulse or turns the ray a
 * little. Whoever it meets goes through touch, where the stun is drawn.
 */
#include "game/battle/towers/skills/LaserDamageCtrl.h"

#include <cmath>

#include "game/battle/BaseGameCtrl.h"
#include "game/core/PoolMng.h"

COMPONENT(LaserDamageCtrl);

namespace {
constexpr float secondsBetweenPulses = 0.5f, pulseSeconds = 0.1f;
constexpr float sweepStep = 1.0f, widestSweep = 45.0f;  // degrees
}  // namespace

// The time from the first pulse to the last: 5 pulses have 4 gaps, so 2 seconds.
float LaserDamageCtrl::secondsOf(int times) { return secondsBetweenPulses * static_cast<float>(times - 1); }

void LaserDamageCtrl::onCreated() {
    DamageArea::onCreated();
    listen(tower10Broken, [this](bool ofTeam1) {
        // The team is compared when the event comes, so it is the one this ray was last armed for.
        if (ofTeam1 == inTeam1) PoolMng::Instance().Despawn(object());
    });
}

void LaserDamageCtrl::init(bool isOurs, const Strike& does, int times, bool scan, float stunRate) {
    arm(isOurs, does);
    sparesBuildings = true;
    stuns = stunRate;
    m_Scan = scan;
    m_Reversing = BaseGameCtrl::chance().share() < 0.5f;
    m_StartAngle = object().rotation();
    untilPulse = 0.0f;
    // A flashing ray gets 0.1 seconds more, or its last pulse would be cut off.
    last(secondsOf(times) + (scan ? 0.0f : pulseSeconds));
}

void LaserDamageCtrl::onPhysicsStep(float seconds) {
    DamageArea::onPhysicsStep(seconds);
    if (!BaseGameCtrl::isPlaying() || !isWorking()) return;
    if (m_Scan) return sweep();
    untilPulse -= seconds;
    if (untilPulse > 0.0f) return;
    // Added, not set, so that a step that comes late does not shift the rhythm.
    untilPulse += secondsBetweenPulses;
    SetColliderTime(0.0f, pulseSeconds);
}

void LaserDamageCtrl::sweep() {
    const float turned = object().rotation() + (m_Reversing ? sweepStep : -sweepStep);
    // Past the limit it heads back to the start: 46 degrees below it, the angle has to grow again.
    if (std::abs(turned - m_StartAngle) > widestSweep) m_Reversing = turned < m_StartAngle;
    object().setRotation(turned);
}

void LaserDamageCtrl::touch(LivingObject& victim) {
    // A copy, because the stun is drawn for each touch and must not stay in the strike for the
    // next one.
    Strike hit = strike;
    if (stuns > 0.0f && BaseGameCtrl::chance().share() <= stuns) hit.vertigo = 1.0f;
    hit.hit(victim, strike.knockBack > 0.0f ? victim.position() - position() : Vec2{});
}
