/*
 * Turns a loose set of points into the convex outline that physics gets: setPoints() stores them
 * as they come, and outline() works out the hull anew with each call, thins it to what an Outline
 * can hold and adds the offset.
 */
#include "engine/physics/PolygonCollider.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/object/ComponentType.h"

COMPONENT(PolygonCollider);

namespace {
// Walks around the points, from left to right below them and back above them.
std::vector<Vec2> hullOf(std::vector<Vec2> points) {
    std::sort(points.begin(), points.end(),
              [](Vec2 one, Vec2 other) { return one.x != other.x ? one.x < other.x : one.y < other.y; });
    std::vector<Vec2> hull;
    const auto walk = [&hull](auto from, auto to) {
        const std::size_t first = hull.size();
        for (; from != to; ++from) {
            // Drops the last corner unless the way on to the new point turns left, so points on a
            // straight side or given twice don't become corners.
            while (hull.size() >= first + 2 &&
                   (hull.back() - hull.end()[-2]).cross(*from - hull.back()) <= 0.0f) {
                hull.pop_back();
            }
            hull.push_back(*from);
        }
        if (!hull.empty()) hull.pop_back();  // the other half begins with it
    };
    walk(points.begin(), points.end());
    walk(points.rbegin(), points.rend());
    return hull;
}
}  // namespace

void PolygonCollider::setPoints(std::vector<Vec2> value) {
    points = std::move(value);
    reshape();
}

Outline PolygonCollider::outline() const {
    const std::vector<Vec2> hull = hullOf(points);
    const std::size_t count = std::min<std::size_t>(hull.size(), Outline::most);
    if (count < hull.size()) Log::errorOnce(name() + ": a polygon with more than eight corners loses some");
    Outline outline;
    outline.count = static_cast<int>(count);
    // Spreads the loss evenly: of ten corners with room for eight, numbers 4 and 9 are left out.
    for (std::size_t i = 0; i < count; ++i) outline.points[i] = offset + hull[i * hull.size() / count];
    return outline;
}
