/*
 * Measures and shows the two moves that follow a shape: legs through points, and hops.
 */
#include "engine/animation/TweenStep.h"

#include <algorithm>

void PathStep::begin() {
    // Runs once per step, so a loop doesn't put the start in again.
    if (const Object* const object = moved.get()) points.insert(points.begin(), object->position());
    ways.assign(1, 0.0f);
    for (std::size_t i = 1; i < points.size(); ++i)
        ways.push_back(ways.back() + distance(points[i - 1], points[i]));
    seconds = pace.secondsFor(ways.back());
}

void PathStep::show(float share) {
    Object* const object = moved.get();
    if (!object || points.size() < 2) return;
    const float way = std::clamp(share, 0.0f, 1.0f) * ways.back();
    // The search leaves out both ends, so next stays between 1 and the last index even at share 0
    // or 1.
    const auto first = ways.begin() + 1, last = ways.end() - 1;
    const std::size_t next = std::lower_bound(first, last, way) - ways.begin();
    const float leg = ways[next] - ways[next - 1];
    object->setPosition(
        mix(points[next - 1], points[next], leg > 0.0f ? (way - ways[next - 1]) / leg : 1.0f));
}

void JumpStep::begin() {
    if (const Object* const object = moved.get()) from = object->position();
    seconds = pace.secondsFor(distance(from, to));
}

void JumpStep::show(float share) {
    Object* const object = moved.get();
    if (!object) return;
    const float passed = share * static_cast<float>(hops), hop = passed - std::floor(passed);
    // Half way through a hop this gives 4 * 0.5 * 0.5 = 1, the full height, and 0 where it lands.
    object->setPosition(mix(from, to, share) + Vec2{0.0f, height * 4.0f * hop * (1.0f - hop)});
}
