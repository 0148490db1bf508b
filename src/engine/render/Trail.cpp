#include "engine/render/Trail.h"

#include <algorithm>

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

void Trail::draw(DrawList& list, const Look& look, float depth) {
    for (int i = 1; i < count; ++i) {
        const Vec2 here = point(i - 1).place, there = point(i).place;
        if (here == there) continue;
        const Vec2 hereSide = sideAt(i - 1), thereSide = sideAt(i);
        const float hereAlpha = std::max(1.0f - point(i - 1).age / life, 0.0f);
        const float thereAlpha = std::max(1.0f - point(i).age / life, 0.0f);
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
