#include "engine/render/DrawnShapes.h"

#include <algorithm>
#include <cstring>

namespace {
constexpr std::size_t mostAreas = 24;
constexpr std::size_t mostChanges = 200;  // beyond that it is a battle, and something moves everywhere
constexpr float mostShare = 0.8f;         // of the canvas: beyond that, drawing all of it costs no more
constexpr std::size_t lookAhead = 4;

float areaOf(const Rect& rect) { return rect.width() * rect.height(); }
Rect around(const Rect& one, const Rect& other) { return one.with(other.min).with(other.max); }

// Rectangles that have most of their place in common become one.
class Areas {
public:
    void add(Rect area) {
        while (!all.empty()) {
            const auto loss = [&area](const Rect& one) {
                return areaOf(around(one, area)) - areaOf(one) - areaOf(area);
            };
            const auto next = std::ranges::min_element(all, {}, loss);
            if (loss(*next) > 0.0f && all.size() < mostAreas) break;
            area = around(*next, area);
            all.erase(next);
        }
        all.push_back(area);
    }
    float size() const {
        float sum = 0.0f;
        for (const Rect& area : all) sum += areaOf(area);
        return sum;
    }

    std::vector<Rect> all;
};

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
std::vector<Rect> DrawnShapes::changesTo(const DrawnShapes& next, const Rect& canvas) const {
    std::vector<Rect> changed;
    std::size_t here = 0, there = 0, changes = 0;
    while (here < size() || there < next.size()) {
        const Step step = unmatched(*this, here, next, there);
        if (step.gone + step.come == 0) {
            ++here;
            ++there;
            continue;
        }
        if (++changes > mostChanges) return {canvas};
        for (const std::size_t end = std::min(here + step.gone, size()); here < end; ++here)
            changed.push_back(bounds(here));
        for (const std::size_t end = std::min(there + step.come, next.size()); there < end; ++there)
            changed.push_back(next.bounds(there));
    }
    Areas areas;
    for (const Rect& change : changed) {
        areas.add(change.common(canvas));
        if (areas.size() > mostShare * areaOf(canvas)) return {canvas};
    }
    return areas.all;
}
