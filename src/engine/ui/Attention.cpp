/*
 * Counts how long somebody could look and remembers the last moment at which the fingers had been
 * still long enough; both rest marks grow with the clock until a touch holds them back.
 */
#include "engine/ui/Attention.h"

#include <algorithm>

namespace {
constexpr double calmSeconds = 0.45;
constexpr double calmOnOneSpot = 2.0;  // whoever taps on and on there has read nothing
}  // namespace

bool Attention::isSameSpot(Vec2 one, Vec2 other) {
    constexpr float reach = 44.0f;
    return distance(one, other) <= reach;
}

void Attention::notice(float realSeconds, bool isTouched) {
    constexpr float longestLook = 0.1f;
    seen += std::min(realSeconds, longestLook);
    if (isTouched) touchedLast = seen;
    if (seen - touchedLast >= calmSeconds) restedAt = seen;
    if (seen - touchedLast >= calmOnOneSpot) restedLongAt = seen;
}

void Attention::noticePress(Vec2 place) {
    // Must be compared before spot is overwritten, or each press would match itself.
    isOnOneSpot = isSameSpot(place, spot);
    spot = place;
    touchedLast = seen;
}

float Attention::restShare() const {
    const double needed = isOnOneSpot ? calmOnOneSpot : calmSeconds;
    return static_cast<float>(std::clamp((seen - touchedLast) / needed, 0.0, 1.0));
}
