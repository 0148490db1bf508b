/*
 * Turns a few given points into a flickering band of light. At each draw the points are brought
 * into the world and joined by randomly bent segments, and the whole path is then covered with
 * strips of untextured quads: a soft glow in the given look, and a thinner white core over it. The
 * strips read the path and its sides, so both have to be rebuilt before the first strip is added.
 */
#include "engine/render/Lightning.h"

#include <array>

#include "engine/base/Random.h"
#include "engine/object/World.h"

COMPONENT(Lightning);

namespace {
constexpr double blinkSeconds = 0.08;
constexpr float bendLength = 0.35f;  // units between two bends, and how far they lie aside
constexpr float farthestBend = 0.16f;

// How strong the light is so far from the middle of the path.
struct Edge {
    float away, alpha;
};
constexpr std::array<Edge, 3> glow{{{0.11f, 0.0f}, {0.05f, 0.45f}, {0.035f, 1.0f}}};
constexpr std::array<Edge, 2> core{{{0.03f, 0.0f}, {0.015f, 1.0f}}};
}  // namespace

// Bends the way between the points, and finds for each bend the side that both its neighbours share.
void Lightning::bend() {
    // The seed is the number of the current blink, so all frames within it get the same bends:
    // 1.00 and 1.03 seconds both give 12 + 1.
    Random random(static_cast<std::uint64_t>(World::current().seconds() / blinkSeconds) + 1);
    path.clear();
    for (std::size_t i = 0; i < points.size(); ++i) {
        const Vec2 to = object().matrix() * points[i];
        const Vec2 way = path.empty() ? Vec2{} : to - path.back(), from = path.empty() ? to : path.back();
        // A way of 1 unit gets two bends, at one and two thirds of it, while the given points
        // themselves stay unmoved. The first point has no way behind it and so no bends.
        const int bends = static_cast<int>(way.length() / bendLength);
        for (int bend = 1; bend <= bends; ++bend) {
            const Vec2 aside{random.between(-farthestBend, farthestBend),
                             random.between(-farthestBend, farthestBend)};
            path.push_back(from + way * (static_cast<float>(bend) / static_cast<float>(bends + 1)) + aside);
        }
        path.push_back(to);
    }
    sides.clear();
    for (std::size_t i = 0; i < path.size(); ++i) {
        // An end of the path has one neighbour and stands in for the other itself.
        const Vec2 along = (path[std::min(i + 1, path.size() - 1)] - path[i > 0 ? i - 1 : 0]).normalised();
        sides.push_back({-along.y, along.x});
    }
}

void Lightning::draw(DrawList& list, const Look& look, float depth) {
    if (points.size() < 2) return;
    bend();
    const auto strip = [&](Edge outer, Edge inner, const Look& light) {
        for (std::size_t i = 1; i < path.size(); ++i) {
            const Vec2 from = path[i - 1], to = path[i];
            // Two pieces that meet at a bend use the same side vector there, so their corners
            // coincide and no gap opens.
            const Vec2 fromSide = sides[i - 1] * width, toSide = sides[i] * width;
            const DrawList::Corner piece[]{{from + fromSide * outer.away, {}, outer.alpha},
                                           {to + toSide * outer.away, {}, outer.alpha},
                                           {to + toSide * inner.away, {}, inner.alpha},
                                           {from + fromSide * inner.away, {}, inner.alpha}};
            list.add(nullptr, {}, piece, light, depth);
        }
    };
    const auto band = [&](std::span<const Edge> edges, const Look& light) {
        for (std::size_t i = 1; i < edges.size(); ++i) {
            strip(edges[i - 1], edges[i], light);
            // The same strip with negative distances, which lie on the other side of the path.
            strip({-edges[i - 1].away, edges[i - 1].alpha}, {-edges[i].away, edges[i].alpha}, light);
        }
        strip(edges.back(), {-edges.back().away, edges.back().alpha}, light);
    };
    band(glow, look);
    Look white = look;
    // The alpha stays that of the look, so the core fades together with the glow.
    white.tint = Color{1.0f, 1.0f, 1.0f, look.tint.alpha};
    band(core, white);
}

void Lightning::visitFields(FieldVisitor& visitor) {
    Visual::visitFields(visitor);
    visitor.value("points", points);
    visitor.value("width", width);
}
