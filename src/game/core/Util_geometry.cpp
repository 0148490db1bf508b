/*
 * Plane geometry for angles, turns and borders, and for places at the edge of the camera's view.
 * ViewRect and WatchedFigure ask Camera::main() and have an answer without one; the rest depends
 * on its arguments alone. GetSpawnRect measures from the origin, so GetSpawnRec2 first shifts the
 * view to put its centre there and then shifts the strip back.
 */
#include <array>
#include <utility>

#include "engine/render/Camera.h"
#include "game/core/Util.h"

namespace {
constexpr float stripWidth = 5.0f;

// Positive if b points to the left of a with y upwards, zero if they are parallel.
constexpr float cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

// Lines that only touch do not cross.
std::optional<Vec2> crossing(Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
    const Vec2 ab = b - a, cd = d - c;
    // The ends of one line must lie on opposite sides of the other, which also keeps parallel
    // lines from the division below. From (0,0) to (4,0) against (1,-1) to (1,1) the products are
    // -16 and -12, the share is 2/8, and the point is (1,0).
    if (cross(ab, c - a) * cross(ab, d - a) >= 0.0f) return {};
    if (cross(cd, a - c) * cross(cd, b - c) >= 0.0f) return {};
    return a + ab * (cross(c - a, cd) / cross(ab, cd));
}
}  // namespace

float Util::getRadius2D(Vec2 from, Vec2 to) {
    // Equal points have no direction, and atan2 would give 0 for them; they get a quarter turn
    // clockwise instead.
    if (from == to) return -std::numbers::pi_v<float> / 2.0f;
    return std::atan2(to.y - from.y, to.x - from.x);
}

Vec2 Util::VectorRotate(Vec2 vector, float radians) {
    const float cosine = std::cos(radians), sine = std::sin(radians);
    return {vector.x * cosine - vector.y * sine, vector.x * sine + vector.y * cosine};
}

// The perpendicular of the direction, as long as it, on the side where b lies seen from a. With b
// straight ahead or behind, the right side is taken.
Vec2 Util::GetNormalDir(Vec2 a, Vec2 b, Vec2 direction) {
    const bool isLeft = cross(direction, (b - a).normalised()) > 0.0f;
    return isLeft ? Vec2{-direction.y, direction.x} : Vec2{direction.y, -direction.x};
}

Rect Util::ViewRect(float margin) {
    const Camera* const camera = Camera::main();
    if (!camera) return {};
    const Rect seen = camera->visible();
    // A positive margin makes the view smaller, a negative one larger: 1 turns -8 to 8 into -7 to
    // 7.
    return {seen.min + Vec2{margin, margin}, seen.max - Vec2{margin, margin}};
}

std::optional<Rect> Util::WatchedFigure() {
    constexpr Vec2 figure{1.2f, 1.6f};  // units
    const Camera* const camera = Camera::main();
    const Object* const watched = camera ? camera->target() : nullptr;
    if (!watched) return {};
    const Vec2 feet = watched->position();
    return Rect{camera->toCanvas(feet - Vec2{figure.x / 2.0f, 0.0f}),
                camera->toCanvas(feet + Vec2{figure.x / 2.0f, figure.y})};
}

std::optional<Vec2> Util::GetIntersectPoint(Vec2 a, Vec2 b, const Rect& border) {
    const Vec2 upperLeft = border.at({0.0f, 1.0f}), lowerRight = border.at({1.0f, 0.0f});
    const std::array<std::pair<Vec2, Vec2>, 4> edges{{{border.min, upperLeft},
                                                      {upperLeft, border.max},
                                                      {border.max, lowerRight},
                                                      {lowerRight, border.min}}};
    // The first edge crossed in this order counts, not the one nearest to a. A line wholly inside
    // crosses none.
    for (const auto& [from, to] : edges) {
        if (const std::optional<Vec2> point = crossing(a, b, from, to)) return point;
    }
    return {};
}

std::optional<Rect> Util::GetSpawnRect(Vec2 direction, const Rect& view) {
    std::optional<Rect> strip;
    float farthest = 0.0f;  // in lengths of the direction
    for (const float x : {view.min.x, view.max.x}) {
        // How many directions it takes to get from the origin to this side. For direction (1,0)
        // and a view from (-8,-5) to (8,5), the left side is at -8, behind us, and the right one
        // at 8, so the strip spans x from 8 to 13 over the full height.
        const float reach = x / direction.x, y = direction.y * reach;
        // Asked as a negated whole, so that NaN from a zero direction is skipped as well.
        if (!(reach > farthest && y >= view.min.y && y <= view.max.y))
            continue;  // an endless reach ends here, too
        const float left = x == view.min.x ? x - stripWidth : x;
        farthest = reach;
        strip = Rect{{left, view.min.y}, {left + stripWidth, view.max.y}};
    }
    for (const float y : {view.min.y, view.max.y}) {
        const float reach = y / direction.y, x = direction.x * reach;
        if (!(reach > farthest && x >= view.min.x && x <= view.max.x)) continue;
        const float below = y == view.min.y ? y - stripWidth : y, half = view.width() / 2.0f;
        farthest = reach;
        // As wide as the view, but centred on the point where the direction leaves it.
        strip = Rect{{x - half, below}, {x + half, below + stripWidth}};
    }
    return strip;
}

Rect Util::GetSpawnRec2(Vec2 direction, const Rect& view) {
    const Vec2 centre = view.centre();
    const Rect strip = GetSpawnRect(direction, {view.min - centre, view.max - centre}).value_or(Rect{});
    return {strip.min + centre, strip.max + centre};
}
