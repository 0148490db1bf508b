/*
 * Keeps a cloud as a child of the hero's object and lets flashes go round in even steps. act()
 * only sets the angles and timers of a round; the physics step then calls shootFlash of the
 * derived skill at each interval. strikeAround turns such a flash into several strikes, each a
 * routine with its own short delay, which is why the cloud is looked up again when a strike lands.
 */
#include "game/battle/skills/StormSkill.h"

#include <cmath>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"

namespace {
constexpr float strikeRadius = 0.6f;
constexpr float latestStrike = 0.08f;  // seconds after the flash
}  // namespace

void StormSkill::onStarted() {
    cloud = PoolMng::Instance().SpawnSkill(table->MainPrefab, placeOfCloud(), 0.0f, &object());
    // An endless storm gets its start angle and its first interval here, without waiting for the
    // cycle.
    if (isEndless()) act();
}

void StormSkill::act() {
    first = BaseGameCtrl::chance().between(0.0f, 360.0f);
    turned = 0.0f;
    untilNext = table->Interval;
    rest = lastingSeconds();
}

void StormSkill::onPhysicsStep(float seconds) {
    // Runs first because it may call act(): a round that begins in this step already loses this
    // step's seconds.
    SkillBase::onPhysicsStep(seconds);
    if (!BaseGameCtrl::isPlaying() || (rest <= 0.0f && !isEndless())) return;
    rest -= seconds;
    untilNext -= seconds;
    if (untilNext > 0.0f) return;
    untilNext += table->Interval;
    shootFlash(turned);
    // With an Interval of 0.5 and 4 lasting seconds each flash moves on by 45 degrees, so eight
    // make the circle. A longer round gets more and closer flashes. The duration is a divisor and
    // must not be zero.
    turned = std::fmod(turned + 360.0f * table->Interval / lastingSeconds(), 360.0f);
}

void StormSkill::strikeAround(float degrees, Lightning lightning) {
    // Not where the cloud is seen: it bobs, and luck must not hang on that. For the upper hero of the arena
    // the monsters come from below.
    const float ahead = hero->InTeam1() ? 1.0f : -1.0f;
    const Vec2 middle =
        layers::placeOf(object()) + placeOfCloud() * ahead + direction(first + degrees) * table->Range;
    for (int i = 0; i < table->BulletCount; ++i) {
        const float right = BaseGameCtrl::chance().share(), up = BaseGameCtrl::chance().share();
        start(strike(middle + Vec2{right, up} * ahead, lightning));
    }
}

Routine StormSkill::strike(Vec2 place, Lightning lightning) {
    co_await waitSeconds(BaseGameCtrl::chance().between(0.0f, latestStrike));
    // The cloud can vanish during the wait. Then the strike is dropped, damage included.
    if (!cloud) co_return;
    const Vec2 from = cloud->position();
    if (Object* const burst = PoolMng::Instance().SpawnSkill(lightning.ground, place))
        burst->setScale(size());
    if (Object* const light =
            PoolMng::Instance().SpawnSkill(lightning.light, from, Util::getAngle2D(from, place)))
        light->setScale({distance(from, place), 1.0f});
    // The radius grows with the skill: size 1.5 makes it 0.9. Damage is dealt even if one of the
    // effects could not be spawned.
    for (enemyCtrl* enemy :
         Enemies::ArroundCreatures(place, strikeRadius * size(), layers::targets(hero->InTeam1())))
        hit().hit(*enemy);
}
