#pragma once
#include <algorithm>
#include <cmath>
#include <numbers>

// A place, a way or a size in the plane; y points up.
struct Vec2 {
    float x = 0.0f;
    float y = 0.0f;

    constexpr Vec2 operator+(Vec2 other) const { return {x + other.x, y + other.y}; }
    constexpr Vec2 operator-(Vec2 other) const { return {x - other.x, y - other.y}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
    constexpr Vec2 operator*(Vec2 other) const { return {x * other.x, y * other.y}; }
    constexpr Vec2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
    constexpr Vec2& operator+=(Vec2 other) { return *this = *this + other; }
    constexpr Vec2& operator-=(Vec2 other) { return *this = *this - other; }
    constexpr Vec2& operator*=(float factor) { return *this = *this * factor; }
    constexpr bool operator==(const Vec2&) const = default;

    constexpr float dot(Vec2 other) const { return x * other.x + y * other.y; }
    // Positive when the other one points further counter-clockwise.
    constexpr float cross(Vec2 other) const { return x * other.y - y * other.x; }
    constexpr float squaredLength() const { return dot(*this); }
    float length() const { return std::sqrt(squaredLength()); }
    bool isFinite() const { return std::isfinite(x) && std::isfinite(y); }
    // Zero for whatever is too short to have a direction.
    Vec2 normalised() const {
        const float size = length();
        return size < 1e-5f ? Vec2{} : *this / size;
    }
};

constexpr float radians(float degrees) { return degrees * (std::numbers::pi_v<float> / 180.0f); }
constexpr float degrees(float radians) { return radians * (180.0f / std::numbers::pi_v<float>); }
inline float distance(Vec2 from, Vec2 to) { return (to - from).length(); }
// The unit vector that points there, counter-clockwise from the right.
inline Vec2 direction(float degrees) { return {std::cos(radians(degrees)), std::sin(radians(degrees))}; }
constexpr float mix(float from, float to, float share) { return from + (to - from) * share; }
constexpr Vec2 mix(Vec2 from, Vec2 to, float share) { return from + (to - from) * share; }
// Each coordinate by itself.
constexpr Vec2 smaller(Vec2 one, Vec2 other) { return {std::min(one.x, other.x), std::min(one.y, other.y)}; }
constexpr Vec2 larger(Vec2 one, Vec2 other) { return {std::max(one.x, other.x), std::max(one.y, other.y)}; }

// y grows upwards, so min is the lower left corner.
struct Rect {
    Vec2 min;
    Vec2 max;

    static constexpr Rect around(Vec2 centre, Vec2 size) {
        return {centre - size / 2.0f, centre + size / 2.0f};
    }
    constexpr bool operator==(const Rect&) const = default;
    constexpr Vec2 size() const { return max - min; }
    constexpr float width() const { return max.x - min.x; }
    constexpr float height() const { return max.y - min.y; }
    constexpr Vec2 centre() const { return (min + max) / 2.0f; }
    // The point at a share of the width and height: {0, 0} is min, {1, 1} is max.
    constexpr Vec2 at(Vec2 share) const { return min + size() * share; }
    constexpr bool contains(Vec2 point) const {
        return point.x >= min.x && point.x <= max.x && point.y >= min.y && point.y <= max.y;
    }
    constexpr bool overlaps(const Rect& other) const {
        return min.x < other.max.x && other.min.x < max.x && min.y < other.max.y && other.min.y < max.y;
    }
    constexpr Rect common(const Rect& other) const {
        return {larger(min, other.min), smaller(max, other.max)};
    }
    // Just large enough to reach the point, too.
    constexpr Rect with(Vec2 point) const { return {smaller(min, point), larger(max, point)}; }
    constexpr Vec2 clamp(Vec2 point) const {
        return {std::clamp(point.x, min.x, std::max(min.x, max.x)),
                std::clamp(point.y, min.y, std::max(min.y, max.y))};
    }
};

// Turns, stretches and moves points: right and up are where the unit vectors go.
struct Matrix {
    Vec2 right{1.0f, 0.0f};
    Vec2 up{0.0f, 1.0f};
    Vec2 origin;

    static Matrix of(Vec2 position, float degrees, Vec2 scale) {
        if (degrees == 0.0f) return {{scale.x, 0.0f}, {0.0f, scale.y}, position};
        const Vec2 turned = direction(degrees);
        return {turned * scale.x, Vec2{-turned.y, turned.x} * scale.y, position};
    }
    constexpr bool operator==(const Matrix&) const = default;
    constexpr Vec2 turn(Vec2 vector) const { return right * vector.x + up * vector.y; }
    constexpr Vec2 operator*(Vec2 point) const { return turn(point) + origin; }
    constexpr Matrix operator*(const Matrix& inner) const {
        return {turn(inner.right), turn(inner.up), *this * inner.origin};
    }
    constexpr float determinant() const { return right.cross(up); }
    // A flattened matrix has no way back; it answers with the identity at its place.
    constexpr Matrix inverse() const {
        const float area = determinant();
        if (area == 0.0f) return {{1.0f, 0.0f}, {0.0f, 1.0f}, -origin};
        const Matrix turned{{up.y / area, -right.y / area}, {-up.x / area, right.x / area}, {}};
        return {turned.right, turned.up, -turned.turn(origin)};
    }
    float rotation() const { return degrees(std::atan2(right.y, right.x)); }
    Vec2 scale() const { return {right.length(), determinant() < 0.0f ? -up.length() : up.length()}; }
};
