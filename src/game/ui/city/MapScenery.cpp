#include "game/ui/city/MapScenery.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/ui/Image.h"
#include "game/rules/GameMng.h"

COMPONENT(MapScenery);

namespace {
constexpr float rowDistance = 88.0f;
constexpr float landEdge = 355.0f;
constexpr float roadside = 125.0f;    // from the middle of the road
constexpr float treeHeight = 140.0f;  // must not hide the road behind it
constexpr float chanceOfThing = 0.7f;

// The middle of the road at that height.
float roadAt(float y) {
    const Vec2 first = GameMng::GetStagePos(0, 0);
    const float steps = std::max(y - first.y, 0.0f) / (GameMng::GetStagePos(1, 0).y - first.y);
    const int below = static_cast<int>(steps);
    const float from = GameMng::GetStagePos(below, 0).x, to = GameMng::GetStagePos(below + 1, 0).x;
    return from + (to - from) * (steps - static_cast<float>(below));
}

// The road as far to that side as it comes behind something that stands there.
float roadBehind(float y, float side) {
    float furthest = roadAt(y) * side;
    for (const float above : {-0.4f, 0.5f, 1.0f}) {
        furthest = std::max(furthest, roadAt(y + above * treeHeight) * side);
    }
    return furthest;
}
}  // namespace

void MapScenery::plant(int region, float height) {
    Random luck(static_cast<std::uint64_t>(region));      // the same each time
    for (float y = height; y > 0.0f; y -= rowDistance) {  // what stands lower is nearer
        for (const float side : {-1.0f, 1.0f}) {
            const float from = roadBehind(y, side) + roadside, share = luck.share();
            if (from < landEdge && luck.share() < chanceOfThing) {
                place({side * (from + (landEdge - from) * share), y},
                      luck.below(static_cast<int>(pictures.size())));
            }
        }
    }
}

void MapScenery::place(Vec2 feet, int picture) {
    Image& thing = Object::create("thing", &object()).add<Image>();
    thing.setCatchesTouches(false);
    thing.setPicture(pictures[static_cast<std::size_t>(picture)]);
    thing.setNativeSize();
    thing.rect().setPivot({0.5f, 0.0f});
    thing.rect().setAnchoredPosition(feet);
}
