/*
 * Maps a share of time to a share of the way along a chosen curve. Only the beginning half of a
 * curve is written out; the ending and two-sided forms come from mirroring it, with the curve and
 * side worked out from the enumerator's place. Names are parsed through the same order.
 */
#include "engine/animation/Ease.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/base/letters.h"
#include "engine/object/typeName.h"

namespace {
// Four parabolas that reach 1 where they meet, as 2.75 squared is 7.5625. The first rebound dips
// to 0.75.
float bounced(float share) {
    constexpr float height = 7.5625f, width = 2.75f;
    if (share < 1.0f / width) return height * share * share;
    if (share < 2.0f / width) return height * (share - 1.5f / width) * (share - 1.5f / width) + 0.75f;
    if (share < 2.5f / width) return height * (share - 2.25f / width) * (share - 2.25f / width) + 0.9375f;
    return height * (share - 2.625f / width) * (share - 2.625f / width) + 0.984375f;
}

// The slow beginning; the other sides are this one mirrored.
float easedIn(int curve, float share) {
    constexpr float pi = std::numbers::pi_v<float>;
    switch (curve) {
        case 0:
            return share * share;
        case 1:
            return 1.0f - std::cos(share * pi / 2.0f);
        case 2:
            return share * share * share;
        case 3:
            // Goes below 0 first: at 0.5 it is about -0.088.
            return share * share * (2.70158f * share - 1.70158f);
        case 4:
            // Gives about 0.001 at share 0, so eased() answers both ends itself.
            return std::exp2(10.0f * (share - 1.0f)) * std::cos(4.0f * pi * (share - 1.0f));
        default:
            return 1.0f - bounced(1.0f - share);
    }
}
}  // namespace

float eased(Ease ease, float share) {
    if (share <= 0.0f) return 0.0f;
    if (share >= 1.0f) return 1.0f;
    if (ease == Ease::Linear) return share;
    if (ease == Ease::Hold) return 0.0f;
    // OutCubic has place 7, so curve 2 and side 1. Adding a curve needs three enumerators in this
    // order and a case in easedIn().
    const int place = static_cast<int>(ease) - static_cast<int>(Ease::In);
    const int curve = place / 3;
    switch (place % 3) {
        case 0:
            return easedIn(curve, share);
        case 1:
            return 1.0f - easedIn(curve, 1.0f - share);
        default:
            return share < 0.5f ? easedIn(curve, 2.0f * share) / 2.0f
                                : 1.0f - easedIn(curve, 2.0f - 2.0f * share) / 2.0f;
    }
}

std::optional<Ease> parseEase(std::string_view name) {
    const std::span names = enumeratorNames<Ease>();
    const auto isMeant = [name](std::string_view known) { return isSameWord(known, name); };
    const auto found = std::ranges::find_if(names, isMeant);
    if (found == names.end()) return {};
    // The place in the list is the value, so the enumerators must count up from 0.
    return static_cast<Ease>(found - names.begin());
}
