#include "engine/render/DrawnShapes.h"

#include <algorithm>
#include <cstring>

namespace {
constexpr std::size_t mostAreas = 24;
constexpr std::size_t mostChanges = 400;  // beyond that it is a battle, and something moves everywhere
constexpr float mostShare = 0.8f;         // of the canvas: beyond that, drawing all of it costs no more
constexpr std::size_t lookAhead = 4;

float areaOf(const Rect& rect) { return rect.width() * rect.height(); }
Rect around(const Rect& one, const Rect& other) { return one.with(other.min).with(other.max); }

// Rectangles that have most of their place in common become one.
void addTo(std::vector<Rect>& areas, Rect area) {
    while (!areas.empty()) {
        const auto loss = [&area](const Rect& one) {
            return areaOf(around(one, area)) - areaOf(one) - areaOf(area);
        };
        const auto next = std::ranges::min_element(areas, {}, loss);
        if (loss(*next) > 0.0f && areas.size() < mostAreas) break;
        area = around(*next, area);
        areas.erase(next);
    }
    areas.push_back(area);
}

float sizeOf(const std::vector<Rect>& areas) {
    float sum = 0.0f;
    for (const Rect& area : areas) sum += areaOf(area);
    return sum;
}

struct Step {
    std::size_t gone, come;
};

// How many shapes of each frame lie between here and the next one that both have.
Step unmatched(const DrawnShapes& before, std::size_t old, const DrawnShapes& now, std::size_t next) {
    const auto isSame = [&](std::size_t one, std::size_t other) {
        if (one >= before.size() || other >= now.size()) return false;
        const auto first = before.corners(one), second = now.corners(other);
        return first.size() == second.size() &&
               std::memcmp(first.data(), second.data(), first.size_bytes()) == 0;
    };
    for (std::size_t i = 0; i < lookAhead; ++i) {
        if (isSame(old, next + i)) return {0, i};
        if (isSame(old + i, next)) return {i, 0};
    }
    return {1, 1};
}

// Tells the frame and the number of each shape that only one of both has, as long as the call answers true.
template <class Call>
bool eachChange(const DrawnShapes& before, const DrawnShapes& now, Call call) {
    std::size_t old = 0, next = 0;
    while (old < before.size() || next < now.size()) {
        const Step step = unmatched(before, old, now, next);
        for (const std::size_t end = std::min(old + step.gone, before.size()); old < end; ++old)
            if (!call(before, old)) return false;
        for (const std::size_t end = std::min(next + step.come, now.size()); next < end; ++next)
            if (!call(now, next)) return false;
        if (step.gone + step.come == 0) ++old, ++next;
    }
    return true;
}
}  // namespace

std::span<const DrawnShapes::Vertex> DrawnShapes::corners(std::size_t shape) const {
    const std::uint32_t first = shape == 0 ? 0 : ends[shape - 1];
    return std::span(vertices).subspan(first, ends[shape] - first);
}

Rect DrawnShapes::bounds(std::size_t shape) const {
    const std::span<const Vertex> all = corners(shape);
    Rect bounds{all[0].place, all[0].place};
    for (const Vertex& corner : all) bounds = bounds.with(corner.place);
    return bounds;
}

// Shapes that both have in the same order look the same wherever no other one lies.
void DrawnShapes::changesTo(const DrawnShapes& next, const Rect& canvas, std::vector<Rect>& areas) const {
    areas.clear();
    std::size_t changes = 0;
    const bool isQuiet =
        eachChange(*this, next, [&](const DrawnShapes&, std::size_t) { return ++changes <= mostChanges; }) &&
        eachChange(*this, next, [&](const DrawnShapes& frame, std::size_t shape) {
            addTo(areas, frame.bounds(shape).common(canvas));
            return sizeOf(areas) <= mostShare * areaOf(canvas);
        });
    if (!isQuiet) areas.assign(1, canvas);
}
