#include "game/battle/land/Canopy.h"

#include <algorithm>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/SortingGroup.h"
#include "engine/render/Sprite.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/land/InfiniteMap.h"
#include "game/battle/layers.h"
#include "game/battle/stage/DropObject.h"
#include "game/core/PoolMng.h"

namespace {
constexpr float tall = 0.6f;  // lower things hide nobody
constexpr float rim = 0.2f;   // of a crown, between whose leaves one sees through
constexpr float ofMonsters = 0.65f, ofDrops = 0.6f, ofWren = 1.2f;  // how high they are
constexpr float wrenShines = 0.65f, othersShine = 0.45f;
constexpr int framesBetweenLooks = 4;
constexpr int beforeMonsters = 15;  // where she stands in the open, see Juese/Wren.prefab
}  // namespace

Rect Canopy::seenAt(const Sprite& sprite) {
    const Rect area = sprite.area(), drawn = sprite.picture()->drawn;
    const Matrix& toWorld = sprite.object().matrix();
    const Vec2 one = toWorld * area.at(drawn.min), other = toWorld * area.at(drawn.max);
    return {smaller(one, other), larger(one, other)};
}

void Canopy::add(const Object& site) {
    for (const Object* piece : site.children()) {
        const Sprite* const sprite = piece->find<Sprite>();
        if (!sprite || !sprite->picture() || sprite->sorting().layer != Name("creature")) continue;
        const Rect seen = seenAt(*sprite);
        const float ground = piece->position().y;
        if (seen.max.y - ground > tall)
            crowns.push_back({piece, {{seen.min.x + rim, ground}, {seen.max.x - rim, seen.max.y}}});
    }
}

// More than half of him.
bool Canopy::hides(Vec2 feet, float height) const {
    const Vec2 middle = feet + Vec2{0.0f, 0.5f * height};
    return std::any_of(near.begin(), near.end(), [=](const Rect& covered) {
        return covered.contains(feet) && covered.contains(middle);
    });
}

void Canopy::update() {
    if (frame++ % framesBetweenLooks != 0) return;
    near.clear();
    for (const Crown& crown : crowns)
        if (crown.piece->isActive()) near.push_back(crown.covers);

    const Rect& view = InfiniteMap::viewRect;
    Physics::current().overlapBox(view.centre(), view.size(), layers::enemys, monsters);
    for (const Collider* body : monsters) {
        if (SortingGroup* const figure = body->find<SortingGroup>())
            figure->setShine(hides(figure->position(), ofMonsters) ? othersShine : 0.0f);
    }
    for (DropObject* lying : PoolMng::battle.lying)
        lying->setShine(hides(lying->position(), ofDrops) ? othersShine : 0.0f);
    if (const playerCtrl* const hero = playerCtrl::Instance) {
        SortingGroup& figure = *hero->find<SortingGroup>();
        const bool isBehind = hides(hero->position(), 0.0f);
        figure.setShine(hides(hero->position(), ofWren) ? wrenShines : 0.0f);
        figure.setSorting(isBehind ? "creature" : "effects", isBehind ? 0 : beforeMonsters);
    }
}
