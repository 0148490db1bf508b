#include "engine/render/Marker.h"

#include <algorithm>

COMPONENT(Marker);

namespace {
using Corner = DrawList::Corner;
constexpr float rimWidth = 0.06f;  // units of the world, however large the shape is
constexpr float groundAlpha = 0.25f, fillAlpha = 0.35f;

Look faded(Look look, float share) {
    look.tint.alpha *= share;
    return look;
}
}  // namespace

void Marker::draw(DrawList& list, const Look& look, float depth) {
    shape == Shape::Line ? drawLine(list, look, depth) : drawRound(list, look, depth);
}

// Pieces of a pie, and for each the piece of the rim.
void Marker::drawRound(DrawList& list, const Look& look, float depth) const {
    const Matrix& space = object().matrix();
    const bool isSector = shape == Shape::Sector;
    const float opening = isSector ? std::clamp(angle, 1.0f, 360.0f) : 360.0f;
    const int count = std::max(static_cast<int>(opening / 10.0f), 4);
    const float inner = std::max(0.5f - rimWidth / std::max(space.right.length(), 0.01f), 0.0f);
    const float grown = 0.5f * std::clamp(filled, 0.0f, 1.0f);
    const auto pie = [&](Vec2 from, Vec2 to, float radius, float alpha) {
        const Corner piece[]{{{}, {}}, {from * radius, {}}, {to * radius, {}}};
        list.add(nullptr, space, piece, faded(look, alpha), depth);
    };
    Vec2 from = direction(90.0f - opening / 2.0f);
    for (int i = 1; i <= count; ++i) {
        const Vec2 to =
            direction(90.0f + opening * (static_cast<float>(i) / static_cast<float>(count) - 0.5f));
        if (shape != Shape::Ring) pie(from, to, 0.5f, groundAlpha);
        if (grown > 0.0f) pie(from, to, grown, fillAlpha);
        const Corner rim[]{{from * inner, {}}, {from * 0.5f, {}}, {to * 0.5f, {}}, {to * inner, {}}};
        list.add(nullptr, space, rim, look, depth);
        from = to;
    }
}

void Marker::drawLine(DrawList& list, const Look& look, float depth) const {
    const Matrix& space = object().matrix();
    const auto strip = [&](Vec2 min, Vec2 max, float alpha) {
        const Corner corners[]{{min, {}}, {{max.x, min.y}, {}}, {max, {}}, {{min.x, max.y}, {}}};
        list.add(nullptr, space, corners, faded(look, alpha), depth);
    };
    const float rim = std::min(rimWidth / std::max(space.right.length(), 0.01f), 0.5f);
    strip({-0.5f, -0.5f}, {0.5f, 0.5f}, groundAlpha);
    if (filled > 0.0f) strip({-0.5f, -0.5f}, {0.5f, std::min(filled, 1.0f) - 0.5f}, fillAlpha);
    strip({-0.5f, -0.5f}, {rim - 0.5f, 0.5f}, 1.0f);
    strip({0.5f - rim, -0.5f}, {0.5f, 0.5f}, 1.0f);
}

void Marker::visitFields(FieldVisitor& visitor) {
    Visual::visitFields(visitor);
    visitor.value("shape", shape);
    visitor.value("fill", filled);
    visitor.value("angle", angle);
}
