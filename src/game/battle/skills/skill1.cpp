/*
 * Shares the shots of a cast among the nearest enemies, one after the other, or spreads them as a
 * fan when the skill has no pause. Both ways end in shoot() of the base, which calls load() for
 * each shot that leaves. There the shot gets its damage, and the circle on the hero is told about
 * it.
 */
#include "game/battle/skills/skill1.h"

#include "engine/base/numbers.h"
#include "engine/render/Sprite.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/battle/skills/QuillCircle.h"
#include "game/configdb/skillTables.h"
#include "game/core/Util.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/rates.h"

COMPONENT(skill1);

namespace {
constexpr int backShots = 37, strongerAfterKill = 38;  // attributes
constexpr int quillHit = 4;
constexpr int source = 1;  // also for those who wear another skill in its place
constexpr float fanDegrees = 30.0f;
}  // namespace

void skill1::onCreated() {
    const Template* const quills = Assets::get<Template>("Skill/QuillCircle");
    // Without the template circle stays empty, and load() then skips it.
    if (quills) circle = quills->create(&object()).find<QuillCircle>();
}

void skill1::onDestroyed() {
    if (circle) destroy(&circle->object());
}

void skill1::act() {
    const Enemies ring = nearestEnemy();
    const int count = table->BulletCount;
    // The fan returns from here, so no shots go backwards with it.
    if (table->Cd == 0.0f && count >= 2) return fan(ring);
    for (int idx = 0; idx < count; ++idx) {
        const enemyCtrl* const target = ring.inTurn(idx);
        shoot(idx, target ? aimAt(*target) : anywhere());
    }
    const int back = roundDown(hero->InitAttr[backShots]);
    // Counted from 0 again, so the first shot to the back leaves together with the first one
    // ahead.
    for (int idx = 0; idx < back; ++idx) shoot(idx, hero->getCenterPos() - hero->m_Direction);
}

void skill1::fan(const Enemies& ring) {
    const Vec2 centre = hero->getCenterPos();
    const float middle = Util::getAngle2D(centre, ring.isEmpty() ? anywhere() : aimAt(ring[0]));
    // Three shots run from -1 to 1 and lie at +30, 0 and -30 degrees from the middle. Four run
    // from -2 to 1, which puts two on the plus side and one on the minus side.
    const int first = -(table->BulletCount / 2);
    for (int i = first; i < first + table->BulletCount; ++i) {
        shoot(0, centre + direction(middle - static_cast<float>(i) * fanDegrees));
    }
}

void skill1::load(bulletCtrl& shot, Vec2 way) {
    // The two bonuses are added before they multiply: Damage 10, attack 2 and bonuses of 0.1 and
    // 0.2 give 26.
    const float strength = table->Damage * Attr(attributes::attack) *
                           (1.0f + Attr(attributes::arenaAttack) + Attr(attributes::attackForNow));
    shot.init(hero->InTeam1(), way, {.damage = strength, .source = source}, speed(), table->Penetrate,
              quillHit);
    shot.SetStrongerAfterKill(hero->InitAttr[strongerAfterKill]);
    if (const Sprite* const looks = shot.find<Sprite>(); looks && circle) circle->send(way, *looks);
}
