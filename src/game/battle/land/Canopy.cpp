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
constexpr float rim = 0.15f;  // of a crown, which somebody's head and elbows stick out of
constexpr float ofTheHero = 0.65f, ofOthers = 0.45f;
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
            crowns.push_back({piece, {{seen.min.x + rim, ground}, {seen.max.x - rim, seen.max.y - rim}}});
    }
}

bool Canopy::hides(Vec2 feet) const {
    return std::any_of(near.begin(), near.end(),
                       [feet](const Rect& covered) { return covered.contains(feet); });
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
            figure->setShine(hides(figure->position()) ? ofOthers : 0.0f);
    }
    for (DropObject* lying : PoolMng::battle.lying)
        lying->setShine(hides(lying->position()) ? ofOthers : 0.0f);
    if (const playerCtrl* const hero = playerCtrl::Instance) {
        SortingGroup& figure = *hero->find<SortingGroup>();
        const bool isHidden = hides(hero->position());
        figure.setShine(isHidden ? ofTheHero : 0.0f);
        figure.setSorting(isHidden ? "creature" : "effects", isHidden ? 0 : beforeMonsters);
    }
}
