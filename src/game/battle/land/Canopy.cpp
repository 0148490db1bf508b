/*
 * Lets creatures and drops shine through whatever tall thing hides them. add() collects the tall
 * sprites of a site as crowns, each with the area it covers. Every sixth frame update() gathers
 * those in view into near, and hides() tests monsters, drops and the hero against that list.
 * Crowns keep plain pointers, so their sprites must live as long as update() is called.
 */
#include "game/battle/land/Canopy.h"

#include <algorithm>
#include <iterator>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/SortingGroup.h"
#include "engine/render/Sprite.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/stage/DropObject.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"

namespace {
constexpr float tall = 0.6f;                         // lower things hide nobody
constexpr float rim = 0.2f;                          // of a crown, between whose leaves one sees through
constexpr float ofMonsters = 0.65f, ofDrops = 0.6f;  // how high they are
constexpr float shine = 0.6f, veil = 0.35f;
constexpr int framesBetweenLooks = 6;
constexpr int beforeMonsters = 15;  // where she stands in the open, see Juese/Wren.prefab
}  // namespace

Rect Canopy::seenAt(const Sprite& sprite) {
    const Rect area = sprite.area(), drawn = sprite.picture()->drawn;
    const Matrix& toWorld = sprite.object().matrix();
    // Sorted anew because a mirrored object swaps left and right.
    const Vec2 one = toWorld * area.at(drawn.min), other = toWorld * area.at(drawn.max);
    return {smaller(one, other), larger(one, other)};
}

void Canopy::add(const Object& site) {
    for (const Object* piece : site.children()) {
        Sprite* const sprite = piece->find<Sprite>();
        if (!sprite || !sprite->picture() || sprite->sorting().layer != Name("creature")) continue;
        const Rect seen = seenAt(*sprite);
        const float ground = piece->position().y;
        // Covers from the ground line up, not from the picture's lower edge: what stands in front
        // of the foot is not hidden. A top 0.5 above the ground makes no crown, 1.5 does.
        if (seen.max.y - ground > tall)
            crowns.push_back({sprite, {{seen.min.x + rim, ground}, {seen.max.x - rim, seen.max.y}}});
    }
}

// More than half of him.
bool Canopy::Crown::hides(Vec2 feet, float height) const {
    return covers.contains(feet) && covers.contains(feet + Vec2{0.0f, 0.5f * height});
}

bool Canopy::hides(Vec2 feet, float height) const {
    return std::ranges::any_of(near, [=](const Crown& crown) { return crown.hides(feet, height); });
}

void Canopy::update() {
    // Looks on the first call, then on the seventh.
    if (frame++ % framesBetweenLooks != 0) return;
    const Rect view = Util::ViewRect(0.0f);
    // Must be filled before the tests below, as hides() reads nothing else.
    near.clear();
    std::ranges::copy_if(crowns, std::back_inserter(near), [&view](const Crown& crown) {
        return crown.covers.overlaps(view) && crown.sprite->object().isActive();
    });

    const LayerMask ofBothSides{layers::creatures(true), layers::creatures(false)};
    Physics::current().overlapBox(view.centre(), view.size(), ofBothSides, monsters);
    for (const Collider* body : monsters) {
        if (SortingGroup* const figure = body->find<SortingGroup>())
            figure->setShine(hides(figure->position(), ofMonsters) ? shine : 0.0f);
    }
    for (DropObject* lying : PoolMng::battle.lying)
        lying->setShine(hides(lying->position(), ofDrops) ? shine : 0.0f);
    veilHero();
}

// She must be seen best of all: she stands before all others, and what hides her lies over her like a veil.
void Canopy::veilHero() const {
    const playerCtrl* const hero = playerCtrl::Instance;
    if (!hero) return;
    bool isBehind = false;
    for (const Crown& crown : near) {
        // Height 0 tests her feet alone.
        const bool hidesHer = crown.hides(hero->position(), 0.0f);
        // Set for each crown in view, so that the veil also comes off again.
        crown.sprite->setShine(hidesHer ? veil : 0.0f);
        isBehind = isBehind || hidesHer;
    }
    // Behind a crown she goes down to the creatures' layer so that it can lie over her; in the
    // open she returns above it.
    hero->find<SortingGroup>()->setSorting(isBehind ? "creature" : "effects",
                                           isBehind ? sortingLayers::shining - 1 : beforeMonsters);
}
