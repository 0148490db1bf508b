/*
 * Sends birds one after the other, each in its own routine that picks its way only when its turn
 * comes, so that a later one can go for another enemy. The skill's id decides the rest: whether
 * they return, and whether they start at the hero or high up in the view.
 */
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/aim.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"

namespace {
constexpr float swallowInterval = 0.3f;
constexpr int lastThatReturns = 110, summerAtLast = 112;  // skills
constexpr float slowsDown = 0.4f;                         // units a second, in each step
constexpr float besideTheSky = 2.0f, aboveTheView = 3.0f;
}  // namespace

// Swallows that fly out and come home. In summer they come from the sky.
class skill16 final : public SkillBase {
public:
    void act() override {
        for (int idx = 0; idx < table->BulletCount; ++idx) start(shoot(idx));
    }

private:
    Routine shoot(int idx);
    Vec2 way() const;
    static Vec2 placeInTheSky();
};
COMPONENT(skill16);

Routine skill16::shoot(int idx) {
    if (idx > 0) co_await waitSeconds(swallowInterval * static_cast<float>(idx));
    const Vec2 out = way();
    bulletCtrl* const swallow = send(out, hit());
    if (!swallow) co_return;
    // Replaces the even scale that send() gave. A way to the left turns the picture more than 90
    // degrees, and the negative height mirrors it upright again.
    swallow->object().setScale({size(), out.x < 0.0f ? -size() : size()});  // never on its back
    swallow->SetNoCheckWall(true);
    if (table->Id <= lastThatReturns) swallow->SetReturn(slowsDown);
    // Only possible after send(), which starts each shot at the hero.
    if (table->Id == summerAtLast) swallow->setPosition(placeInTheSky());
}

Vec2 skill16::way() const {
    // Straight down for the hero of team 1 and straight up for the other one; no enemy is looked
    // for.
    if (table->Id == summerAtLast) return {0.0f, hero->InTeam1() ? -1.0f : 1.0f};
    const enemyCtrl* const enemy = nearestEnemyOne();
    const Vec2 from = hero->getCenterPos();
    return (enemy ? enemy->getCenterPos() : anywhereAround(from)) - from;
}

Vec2 skill16::placeInTheSky() {
    const Rect& view = BaseGameCtrl::viewRect();
    // Keeps 2 units from either edge: a view from -5 to 5 gives places from -3 to 3.
    const float x = BaseGameCtrl::chance().between(view.min.x + besideTheSky, view.max.x - besideTheSky);
    return {x, PoolMng::battle.is(Fight::Debate) ? layers::arenaMiddle : view.max.y + aboveTheView};
}
