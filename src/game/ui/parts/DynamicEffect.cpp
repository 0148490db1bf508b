/*
 * Moves, scales, fades or turns a picture around the pose it had at its start. Each frame works
 * from that stored pose and not from the last one, so errors don't add up, and ResetSp can bring
 * it back.
 */
#include "game/ui/parts/DynamicEffect.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/Image.h"

COMPONENT(DynamicEffect);

void DynamicEffect::onStarted() {
    old = {object().localPosition(), object().scale(), object().rotation(), find<Image>()->alpha()};
}

void DynamicEffect::SetState(bool showEffect, bool isWin) {
    isShowEffect = showEffect;
    if (!showEffect) return ResetSp();
    if (!isWin) return;
    // These settings stay after a later SetState(false), which only stops the movement and
    // restores the pose.
    mfloat = true;
    mrotate = false;
    mspeed = 15.0f;
    mfloatWithRotate = 1.5f;
}

void DynamicEffect::ResetSp() {
    // SetState may come before onStarted, when there is no pose to return to.
    if (!old) return;
    object().setLocalPosition(old->place);
    object().setScale(old->scale);
    object().setRotation(old->rotation);
    find<Image>()->setAlpha(old->alpha);
}

// Where two switches move the same, the later one wins.
void DynamicEffect::onFrame(float seconds) {
    if (!isShowEffect || !old) return;
    // A speed of 5 gives 3 radians a second, a round in about 2.1 seconds; the winner's 15 takes
    // about 0.7.
    radian += mspeed * 0.6f * seconds;
    const float c = std::cos(radian) * radius, s = std::sin(radian) * radius;
    const auto fade = [this](float alpha) { find<Image>()->setAlpha(std::max(alpha, mfadenum)); };
    if (mfloat) object().setLocalPosition(old->place + Vec2{0.0f, c} * mfloatWithRotate);
    if (mrotate) object().setLocalPosition(old->place + Vec2{s, c} * mfloatWithRotate);
    if (mscale) object().setScale(old->scale + Vec2{s * mscaleWithJellyHor, s * mscaleWithJellyVec});
    if (mjelly) object().setScale(old->scale + Vec2{s * mscaleWithJellyHor, c * mscaleWithJellyVec});
    if (mfade1) fade(std::abs(c));
    // The root lifts small values, 0.04 to 0.2 for instance, so the faint part of the round is
    // shorter.
    if (mfade2) fade(std::sqrt(std::abs(c)));
    if (mswap) object().setRotation(old->rotation + s * mswapAngle);
}
