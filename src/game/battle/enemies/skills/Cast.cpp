/*
 * Gathers what one use of a skill needs and offers the aiming, shooting and delaying that skill
 * rules share. The constructor copies side, damage and starting point out of the monster, so later
 * steps can do without it. The aim is the starting point itself until sees finds somebody.
 */
#include "game/battle/enemies/skills/Cast.h"

#include "engine/physics/Physics.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/configdb/enemyTables.h"

namespace {
// Whose shots do not leave from its middle.
struct Mouth {
    int monster;
    Vec2 place;  // from its feet, when it looks to the right
};
constexpr Mouth mouths[] = {{3, {0.5f, 0.6f}}, {36, {1.3f, 0.9f}}};

Vec2 mouthOf(const enemyCtrl& monster) {
    for (const Mouth& mouth : mouths) {
        if (mouth.monster != monster.m_EnemyId) continue;
        // Monster 3 at (2, 0) that looks to the left shoots from (1.5, 0.6).
        return monster.position() + mouth.place * Vec2{monster.IsFacingLeft() ? -1.0f : 1.0f, 1.0f};
    }
    return monster.getCenterPos();
}

// The parameters are taken by value, since the caller's own are gone when the wait is over.
Routine continueLater(Cast cast, float seconds, Vec2 place, Cast::Sequel sequel) {
    co_await waitSeconds(seconds);
    sequel(cast, place);
}
}  // namespace

Cast::Cast(enemyCtrl& monster, const EnemySkillTable& skill)
    : row(&skill),
      caster(&monster),
      hero(monster.foe()),
      inTeam1(monster.inTeam1),
      source(damageSources::monster(monster.m_EnemyId)),
      damage(monster.Atk * skill.Damage),
      from(mouthOf(monster)),
      aim(from) {}

bool Cast::sees(Victim victim, float range) {
    bool isSeen = hero && hero->object().isActive() && distance(from, hero->getCenterPos()) <= range;
    if (isSeen) aim = hero->getCenterPos();
    if (victim == Hero || (victim == Anybody && isSeen)) return isSeen;
    // With the hero at 3, a tower at 2 and a range of 5, Anybody has already settled for the hero,
    // while Nearest goes on and takes the tower.
    float nearest = isSeen ? distance(from, aim) : range;
    static Physics::Colliders buildings;
    Physics::current().overlapCircle(from, range, layers::buildingsOf(!inTeam1), buildings);
    for (const Collider* building : buildings) {
        const float way = distance(from, building->position());
        // The circle also touches buildings whose middle lies outside the range; these are passed
        // over here.
        if (way >= nearest) continue;
        nearest = way;
        aim = building->position();
        isSeen = true;
    }
    return isSeen;
}

void Cast::lookAgain() {
    if (caster) from = mouthOf(*caster);
    // When nobody is found within twice the range, the old aim stays.
    sees(Nearest, 2.0f * row->Range);
}

void Cast::shootAround(Vec2 place, int shot) const {
    const int count = row->BulletCount;
    const float first = BaseGameCtrl::chance().between(0.0f, 360.0f);
    for (int i = 0; i < count; ++i) {
        bulletCtrl* const made = SpawnSkill<bulletCtrl>(shot, place);
        if (!made) return;
        // Four shots with a first angle of 30 leave at 30, 120, 210 and 300 degrees.
        const Vec2 way = direction(first + 360.0f * static_cast<float>(i) / static_cast<float>(count));
        made->init(inTeam1, way, strike(), row->MoveSpeed, row->Penetrate);
    }
}

void Cast::follow(float seconds, Vec2 place, Sequel sequel) const {
    // It runs on the game controller, so it does not end with the monster's own routines.
    if (sequel) PoolMng::GetGameCtrl()->start(continueLater(*this, seconds, place, sequel));
}
