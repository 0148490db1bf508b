/*
 * Runs a clock on the time that notice() gives it, at most a quarter second per frame, and
 * measures taps and pauses by it.
 */
#include "engine/ui/touch/Attention.h"

#include <algorithm>

bool Attention::isSameSpot(Vec2 one, Vec2 other) {
    constexpr float reach = 44.0f;
    return distance(one, other) <= reach;
}

void Attention::notice(float realSeconds, bool isTouched) {
    constexpr float longestLook = 0.25f;
    seen += std::min(realSeconds, longestLook);
    if (isTouched) touchedLast = seen;
}

void Attention::noticePress(Vec2 place) {
    // Compares with the last press before overwriting it: another place, or 0.8 untouched seconds,
    // begins a new series.
    if (!isSameSpot(place, spot) || pauseShare() >= 1.0f) began = seen;
    spot = place;
    touchedLast = seen;
}

float Attention::pauseShare() const {
    constexpr double pause = 0.8;  // whoever taps faster has not read what came meanwhile
    return static_cast<float>(std::min(secondsUntouched() / pause, 1.0));
}
