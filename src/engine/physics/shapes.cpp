/*
 * Writes outlines into Box2D's shapes with the pose applied: one point becomes a circle, two a
 * capsule, three or more a polygon. The shapes are filled by hand and keep a least size, so a
 * scale of zero still gives something that Box2D can work with. boundsOf() reads a finished shape
 * back as a circle around its middle.
 */
#include "engine/physics/shapes.h"

#include <algorithm>

namespace {
constexpr float smallest = 0.001f;  // half the side of what has been scaled to nothing: Box2D needs some area

void fillCircle(b2CircleShape& shape, const Outline& outline, const Matrix& pose) {
    shape.m_p = toBox(pose * outline.points[0]);
    // A circle can't become an ellipse, so the longer axis counts: radius 0.5 scaled by (2, 1)
    // becomes 1.
    shape.m_radius = std::max(outline.radius * std::max(pose.right.length(), pose.up.length()), smallest);
}

// Positive when they stand counter-clockwise.
float areaOf(const Vec2* corners, int count) {
    float area = 0.0f;
    for (int i = 0; i < count; ++i) area += corners[i].cross(corners[(i + 1) % count]) / 2.0f;
    return area;
}

// Own code, since b2PolygonShape::Set ends the program when an animation has scaled the corners together.
void fillPolygon(b2PolygonShape& shape, const Vec2* corners, int count, float radius) {
    const float area = areaOf(corners, count);
    Vec2 middle;
    for (int i = 0; i < count; ++i) middle += corners[i] / static_cast<float>(count);
    if (std::abs(area) < smallest * smallest) {
        shape.SetAsBox(smallest, smallest, toBox(middle), 0.0f);
        shape.m_radius = radius;
        return;
    }
    // Box2D wants the corners counter-clockwise. A mirrored pose turns them round, which shows as
    // a negative area, so they are then taken from the back.
    for (int i = 0; i < count; ++i) shape.m_vertices[i] = toBox(corners[area > 0.0f ? i : count - 1 - i]);
    for (int i = 0; i < count; ++i) {
        const b2Vec2 edge = shape.m_vertices[(i + 1) % count] - shape.m_vertices[i];
        // Gives (edge.y, -edge.x), which points outwards because the corners go counter-clockwise:
        // a bottom side (1, 0) gets (0, -1).
        shape.m_normals[i] = b2Cross(edge, 1.0f);
        shape.m_normals[i].Normalize();
    }
    shape.m_count = count;
    shape.m_centroid = toBox(middle);
    shape.m_radius = radius;
}

// A capsule is a thin box with a thick skin.
void fillCapsule(b2PolygonShape& shape, const Outline& outline, const Matrix& pose) {
    const Vec2 from = pose * outline.points[0], to = pose * outline.points[1];
    const Vec2 along = (outline.points[1] - outline.points[0]).normalised();
    const Vec2 axis = (to - from).normalised();
    const float length = distance(from, to);
    // The two points are the tips of the capsule, so the radius can't be more than half the
    // length. From (0, 0) to (0, 2) with radius 0.5, the box runs from y 0.5 to 1.5 and the skin
    // fills up the rest.
    const float radius = std::min(outline.radius * pose.turn({-along.y, along.x}).length(), length / 2.0f);
    const Vec2 inwards = axis * std::min(radius, length / 2.0f - smallest),
               side = Vec2{-axis.y, axis.x} * smallest;
    const Vec2 corners[] = {from + inwards - side, to - inwards - side, to - inwards + side,
                            from + inwards + side};
    fillPolygon(shape, corners, 4, std::max(radius, smallest));
}
}  // namespace

bool Outline::isSound() const {
    const auto isFinite = [](Vec2 point) { return point.isFinite(); };
    if (!std::all_of(points.begin(), points.begin() + count, isFinite) || !std::isfinite(radius))
        return false;
    if (count < 3) return count > 0 && radius > 0.0f;
    // Judged without the pose: a collider that is scaled to nothing is still sound, and
    // fillPolygon() copes with it.
    return std::abs(areaOf(points.data(), count)) > smallest * smallest;
}

void fillShape(b2Shape& shape, const Outline& outline, const Matrix& pose) {
    // The count decides the cast, so a shape must be filled only with outlines of the kind it was
    // made for.
    if (outline.count == 1) return fillCircle(static_cast<b2CircleShape&>(shape), outline, pose);
    b2PolygonShape& polygon = static_cast<b2PolygonShape&>(shape);
    if (outline.count == 2) return fillCapsule(polygon, outline, pose);
    std::array<Vec2, Outline::most> corners;
    for (int i = 0; i < outline.count; ++i) corners[i] = pose * outline.points[i];
    fillPolygon(polygon, corners.data(), outline.count, b2_polygonRadius);
}

b2Shape& ShapeRoom::fill(const Outline& outline, const Matrix& pose) {
    b2Shape& shape = outline.count == 1 ? static_cast<b2Shape&>(circle) : polygon;
    fillShape(shape, outline, pose);
    return shape;
}

Bounds boundsOf(const b2Shape& shape) {
    if (shape.GetType() == b2Shape::e_circle) {
        const b2CircleShape& circle = static_cast<const b2CircleShape&>(shape);
        return {fromBox(circle.m_p), circle.m_radius};
    }
    const b2PolygonShape& polygon = static_cast<const b2PolygonShape&>(shape);
    float reach = 0.0f;
    for (int i = 0; i < polygon.m_count; ++i) {
        reach = std::max(reach, b2Distance(polygon.m_centroid, polygon.m_vertices[i]));
    }
    // The skin lies outside the corners, so its thickness is added to the distance of the furthest
    // one.
    return {fromBox(polygon.m_centroid), reach + polygon.m_radius};
}
