#include "engine/render/Trail.h"

#include <algorithm>
#include <cmath>

COMPONENT(Trail);

void Trail::clear() { count = 0; }

// The newest point goes with the object and stays behind as soon as it is old enough.
void Trail::onLateFrame(float seconds) {
    for (int i = 0; i < count; ++i) points[(first + i) % most].age += seconds;
    while (count > 0 && point(count - 1).age >= life) --count;
    const Vec2 place = position();
    const float step = life / static_cast<float>(most - 2);
    const bool isStill = count == 1 && point(0).place == place;
    if (count == 0 || (!isStill && (count == 1 || point(1).age >= 2.0f * step))) {
        first = (first + most - 1) % most;
        count = std::min(count + 1, most);
    }
    points[first] = {place, 0.0f};
}

// From the middle to the edge of the band, as wide as it is there.
Vec2 Trail::sideAt(int number) const {
    const Vec2 along = point(std::max(number - 1, 0)).place - point(std::min(number + 1, count - 1)).place;
    const Vec2 ahead = along.normalised();
    const float left = std::max(1.0f - point(number).age / life, 0.0f);
    return Vec2{-ahead.y, ahead.x} * (0.5f * width * left * object().matrix().up.length());
}

// What flies in a line shows the same with one long piece as with many short ones.
int Trail::endOfStraight(int from) const {
    constexpr float even = 0.005f;  // half a pixel
    const Vec2 start = point(from).place;
    const auto isStraightTo = [&](int to) {
        const Vec2 way = point(to).place - start, middle = point((from + to) / 2).place - start;
        return std::abs(way.cross(middle)) <= even * way.length() && middle.dot(middle - way) <= even * even;
    };
    int end = from + 1;
    while (end + 1 < count && isStraightTo(end + 1)) ++end;
    return end;
}

void Trail::draw(DrawList& list, const Look& look, float depth) {
    for (int from = 0, to = 0; from + 1 < count; from = to) {
        to = endOfStraight(from);
        const Vec2 here = point(from).place, there = point(to).place;
        if (here == there) continue;
        const Vec2 hereSide = sideAt(from), thereSide = sideAt(to);
        const float hereAlpha = std::max(1.0f - point(from).age / life, 0.0f);
        const float thereAlpha = std::max(1.0f - point(to).age / life, 0.0f);
        for (const float edge : {1.0f, -1.0f}) {  // soft on both sides
            const DrawList::Corner half[]{{here + hereSide * edge, {}, 0.0f},
                                          {there + thereSide * edge, {}, 0.0f},
                                          {there, {}, thereAlpha},
                                          {here, {}, hereAlpha}};
            list.add(nullptr, {}, half, look, depth);
        }
    }
}

void Trail::visitFields(FieldVisitor& visitor) {
    Visual::visitFields(visitor);
    visitor.value("life", life);
    visitor.value("width", width);
}
