/*
 * Draws a ground marking from convex, untextured pieces in world space. The shape's edge is
 * computed once at full size and, if there is a fill, once more at the grown size; these outlines
 * are then covered with faint areas, stripes and soft lines. All pieces go into the list at the
 * same depth, so the order of the calls decides what covers what. The helpers rely on the outline
 * being convex and counter-clockwise.
 */
#include "engine/render/Marker.h"

#include <algorithm>
#include <numbers>
#include <vector>

COMPONENT(Marker);

namespace {
using Corner = DrawList::Corner;
constexpr float longestSide = 0.5f;  // of what shall look round
constexpr int fewestSides = 39;
constexpr float groundAlpha = 0.25f, fillAlpha = 0.35f;

void drawFilled(DrawList& list, std::span<const Vec2> points, Look look, float alpha, float depth) {
    static std::vector<Corner> corners;  // kept, so that nothing is allocated
    corners.clear();
    for (const Vec2 point : points) corners.push_back({point, {}});
    look.tint.alpha *= alpha;
    list.add(nullptr, {}, corners, look, depth);
}

// A line along the edge, just as wide however large the shape is, with soft sides.
struct Line {
    // Negative values lie outside of the edge: ink covers the 0.04 units around the shape, rim the
    // first 0.06 within it, and front follows on from there.
    float from, to;  // units from the edge inwards
    float alpha = 1.0f;
};
constexpr Line ink{-0.04f, 0.0f, 0.45f}, rim{0.0f, 0.06f}, front{0.06f, 0.09f, 0.8f};
constexpr Color inkColour{0.16f, 0.08f, 0.2f};

void drawRim(DrawList& list, std::span<const Vec2> points, const Look& look, Line line, float depth) {
    constexpr float soft = 0.02f;
    // Four distances make three bands: alpha rises over the first, holds over the second and falls
    // over the third. For rim they are -0.02, 0, 0.06 and 0.08.
    const std::array<float, 4> across{line.from - soft, line.from, line.to, line.to + soft};
    const std::array<float, 4> alpha{0.0f, line.alpha, line.alpha, 0.0f};
    const std::size_t count = points.size();
    // Where two sides meet, the line bends in the middle between them.
    const auto inwards = [&](std::size_t i) {
        const Vec2 before = (points[i] - points[(i + count - 1) % count]).normalised();
        const Vec2 after = (points[(i + 1) % count] - points[i]).normalised();
        const Vec2 bent = Vec2{-before.y, before.x} + Vec2{-after.y, after.x};
        // The sum of both normals is scaled so that the line keeps its width along either side. On
        // a straight edge the sum is 2 long and becomes 1; at a right angle it becomes 1.41, the
        // diagonal of a unit square. The lower limit of 0.5 keeps very sharp corners from shooting
        // far inwards: the result is at most about 2.83 long.
        return bent * (2.0f / std::max(bent.squaredLength(), 0.5f));
    };
    Vec2 side = inwards(0);
    for (std::size_t i = 0; i < count; ++i) {
        const Vec2 from = points[i], to = points[(i + 1) % count], nextSide = inwards((i + 1) % count);
        for (std::size_t band = 0; band + 1 < across.size(); ++band) {
            const Corner piece[]{{from + side * across[band], {}, alpha[band]},
                                 {to + nextSide * across[band], {}, alpha[band]},
                                 {to + nextSide * across[band + 1], {}, alpha[band + 1]},
                                 {from + side * across[band + 1], {}, alpha[band + 1]}};
            list.add(nullptr, {}, piece, look, depth);
        }
        side = nextSide;
    }
}

// What is left of a convex shape on that side of a line.
using Shape = std::vector<Vec2>;
void cut(const Shape& shape, Vec2 across, float from, Shape& left) {
    // The result must be another list than the shape, as it is emptied before the shape is read.
    left.clear();
    for (std::size_t i = 0; i < shape.size(); ++i) {
        const Vec2 here = shape[i], next = shape[(i + 1) % shape.size()];
        const float now = here.dot(across) - from, then = next.dot(across) - from;
        if (now >= 0.0f) left.push_back(here);
        // The side crosses the line, so the crossing becomes a corner. With 3 units on this side
        // and 1 beyond, it lies at 3 / (3 + 1) = 0.75 of the way.
        if ((now < 0.0f) != (then < 0.0f)) left.push_back(mix(here, next, now / (now - then)));
    }
}

// So it can be read without its colour, too.
void drawStripes(DrawList& list, std::span<const Vec2> points, Vec2 across, const Look& look, float depth) {
    constexpr float width = 0.3f, alpha = 0.16f;
    static Shape whole, rest, stripe;  // kept, too
    whole.assign(points.begin(), points.end());
    float least = whole.front().dot(across), most = least;
    for (const Vec2 point : whole) {
        least = std::min(least, point.dot(across));
        most = std::max(most, point.dot(across));
    }
    // Stripes and gaps are equally wide: a shape that reaches from 0 to 1 gets stripes at 0 to 0.3
    // and 0.6 to 0.9.
    for (float from = least; from < most; from += 2.0f * width) {
        cut(whole, across, from, rest);
        // Turning the direction and the limit around keeps what lies below from + width.
        cut(rest, across * -1.0f, -from - width, stripe);
        if (stripe.size() > 2) drawFilled(list, stripe, look, alpha, depth);
    }
}
}  // namespace

// Counter-clockwise.
Marker::Outline Marker::outline(float grown) const {
    const Matrix& toWorld = object().matrix();
    Outline made;
    const auto add = [&](Vec2 point) { made.points[made.count++] = toWorld * point; };
    if (shape == Shape::Line) {
        // The lower end stays at -0.5 while the upper one moves: grown to 0.5, the line reaches
        // from -0.5 to 0.
        for (const Vec2 corner : {Vec2{-0.5f, 0.0f}, {0.5f, 0.0f}, {0.5f, grown}, {-0.5f, grown}}) {
            add(corner - Vec2{0.0f, 0.5f});
        }
        return made;
    }
    const bool isSector = shape == Shape::Sector;
    // No more than 180 degrees, or the sector would not be convex.
    const float opening = isSector ? std::clamp(angle, 1.0f, 180.0f) : 360.0f;
    // The circumference in the world, taken from the object's scaled width. At a width of 10 it is
    // 31.4, which gives 62 sides; at a width of 1 the fewest sides apply. The upper limit is the
    // room in the array.
    const float around = (toWorld * Vec2{1.0f, 0.0f} - toWorld * Vec2{}).length() * std::numbers::pi_v<float>;
    const int steps = isSector ? std::max(static_cast<int>(opening / 10.0f), 4)
                               : std::clamp(static_cast<int>(around / longestSide), fewestSides, most);
    if (isSector) add({});
    // A sector needs both ends of its arc, thus one point more than steps: 60 degrees make 6 steps
    // and 7 points, besides the middle. On a full circle that last point would fall on the first.
    for (int i = 0; i < steps + (isSector ? 1 : 0); ++i) {
        const float share = static_cast<float>(i) / static_cast<float>(steps);
        add(direction(90.0f + opening * (share - 0.5f)) * (0.5f * grown));
    }
    return made;
}

void Marker::draw(DrawList& list, const Look& look, float depth) {
    const Outline whole = outline(1.0f);
    const std::span<const Vec2> edge(whole.points.data(), static_cast<std::size_t>(whole.count));
    const bool isPlain = shape == Shape::Circle || shape == Shape::Ring;  // a picture may lie below those
    Look white = look, dark = look;
    white.tint = Color().withAlpha(look.tint.alpha);
    dark.tint = inkColour.withAlpha(look.tint.alpha);
    if (shape != Shape::Ring) drawFilled(list, edge, look, groundAlpha, depth);
    if (!isPlain) {
        const Vec2 along = (object().matrix() * Vec2{0.0f, 1.0f} - object().matrix() * Vec2{}).normalised();
        // Halfway between the shape's upward direction and its left, so the stripes lie aslant and
        // turn with the object.
        drawStripes(list, edge, (along + Vec2{-along.y, along.x}).normalised(), look, depth);
    }
    if (filled > 0.0f) {
        // A fill above 1 is held at the full shape. Without any fill this is skipped, since the
        // outline would have no area.
        const Outline grown = outline(std::min(filled, 1.0f));
        const std::span<const Vec2> reached(grown.points.data(), static_cast<std::size_t>(grown.count));
        drawFilled(list, reached, look, fillAlpha, depth);
        drawRim(list, reached, white, front, depth);
    }
    if (!isPlain) drawRim(list, edge, dark, ink, depth);
    drawRim(list, edge, look, rim, depth);
}

void Marker::visitFields(FieldVisitor& visitor) {
    Visual::visitFields(visitor);
    visitor.value("shape", shape);
    visitor.value("fill", filled);
    visitor.value("angle", angle);
}
