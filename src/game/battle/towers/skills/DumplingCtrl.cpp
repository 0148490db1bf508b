/*
 * Throws a dumpling along an arc, then tells its owner where it came down and gives it back to the
 * pool. The load and the call wait in members until the flight is over.
 */
#include "game/battle/towers/skills/DumplingCtrl.h"

#include <utility>

#include "engine/animation/Tween.h"
#include "game/core/PoolMng.h"

COMPONENT(DumplingCtrl);

namespace {
constexpr float rise = 1.5f;  // units, of the arc's middle; more towards a higher place
constexpr float largest = 1.5f;

constexpr int legs = 10;
float lengthOfArc(Vec2 from, Vec2 to, float height) {
    float length = 0.0f;
    Vec2 last = from;
    for (int leg = 1; leg <= legs; ++leg) {
        const float share = static_cast<float>(leg) / legs;
        const Vec2 next = mix(from, to, share) + Vec2{0.0f, 4.0f * height * share * (1.0f - share)};
        if (leg > 1) length += distance(last, next);
        last = next;
    }
    return length;
}
}  // namespace

void DumplingCtrl::BezierMove(Vec2 target, float speed, const Serving& carried, Landing landing) {
    serving = carried;
    landed = std::move(landing);
    // A target 4 units higher makes the arc 1.5 + 0.25 * 4 = 2.5 units high.
    const float height = rise + 0.25f * (target.y - position().y);
    const float seconds = lengthOfArc(position(), target, height) / speed;
    // The landing is called before the despawn, as it still reads place and load from this object.
    tween(*this).jumpTo(target, height, seconds).then([this] {
        landed(position(), serving);
        PoolMng::Instance().Despawn(object());
    });
    // Both halves together last as long as the flight, so it comes down in its own size.
    tween(*this).scaleTo(largest, 0.5f * seconds).scaleTo(1.0f, 0.5f * seconds);
}
