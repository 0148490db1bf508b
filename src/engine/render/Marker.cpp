#include "engine/render/Marker.h"

#include <algorithm>

COMPONENT(Marker);

namespace {
using Corner = DrawList::Corner;
constexpr float groundAlpha = 0.25f, fillAlpha = 0.35f;

void drawFilled(DrawList& list, std::span<const Vec2> points, Look look, float alpha, float depth) {
    std::array<Corner, 40> corners;
    for (std::size_t i = 0; i < points.size(); ++i) corners[i] = {points[i], {}};
    look.tint.alpha *= alpha;
    list.add(nullptr, {}, {corners.data(), points.size()}, look, depth);
}

// A line along the edge, just as wide however large the shape is, with soft sides.
void drawRim(DrawList& list, std::span<const Vec2> points, const Look& look, float depth) {
    constexpr std::array<float, 4> across{-0.02f, 0.0f, 0.05f, 0.07f};  // units from the edge inwards
    constexpr std::array<float, 4> alpha{0.0f, 1.0f, 1.0f, 0.0f};
    const std::size_t count = points.size();
    // Where two sides meet, the line bends in the middle between them.
    const auto inwards = [&](std::size_t i) {
        const Vec2 before = (points[i] - points[(i + count - 1) % count]).normalised();
        const Vec2 after = (points[(i + 1) % count] - points[i]).normalised();
        const Vec2 bent = Vec2{-before.y, before.x} + Vec2{-after.y, after.x};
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
}  // namespace

// Counter-clockwise.
Marker::Outline Marker::outline(float grown) const {
    const Matrix& toWorld = object().matrix();
    Outline made;
    const auto add = [&](Vec2 point) { made.points[made.count++] = toWorld * point; };
    if (shape == Shape::Line) {
        for (const Vec2 corner : {Vec2{-0.5f, 0.0f}, {0.5f, 0.0f}, {0.5f, grown}, {-0.5f, grown}}) {
            add(corner - Vec2{0.0f, 0.5f});
        }
        return made;
    }
    const bool isSector = shape == Shape::Sector;
    const float opening = isSector ? std::clamp(angle, 1.0f, 180.0f) : 360.0f;
    const int steps = isSector ? std::max(static_cast<int>(opening / 10.0f), 4) : most - 1;
    if (isSector) add({});
    for (int i = 0; i < steps + (isSector ? 1 : 0); ++i) {
        const float share = static_cast<float>(i) / static_cast<float>(steps);
        add(direction(90.0f + opening * (share - 0.5f)) * (0.5f * grown));
    }
    return made;
}

void Marker::draw(DrawList& list, const Look& look, float depth) {
    const Outline whole = outline(1.0f);
    const std::span<const Vec2> edge(whole.points.data(), static_cast<std::size_t>(whole.count));
    if (shape != Shape::Ring) drawFilled(list, edge, look, groundAlpha, depth);
    if (filled > 0.0f) {
        const Outline grown = outline(std::min(filled, 1.0f));
        drawFilled(list, {grown.points.data(), static_cast<std::size_t>(grown.count)}, look, fillAlpha,
                   depth);
    }
    drawRim(list, edge, look, depth);
}

void Marker::visitFields(FieldVisitor& visitor) {
    Visual::visitFields(visitor);
    visitor.value("shape", shape);
    visitor.value("fill", filled);
    visitor.value("angle", angle);
}
