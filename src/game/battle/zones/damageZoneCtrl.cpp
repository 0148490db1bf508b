/*
 * Strikes whoever stands on it, with the pause kept on the victim so that several zones take
 * turns. When bursting is switched on, a victim that dies of the blow may set off a CircleExplode.
 */
#include "game/battle/zones/damageZoneCtrl.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/zones/CircleExplode.h"
#include "game/core/PoolMng.h"

COMPONENT(damageZoneCtrl);

namespace {
constexpr float spareSeconds = 0.5f;

constexpr float explodeChance = 0.3f;
constexpr int explosionEffect = 203;
constexpr int explosionSource = 3;
}  // namespace

void damageZoneCtrl::init(bool isOurs, const Strike& does, float seconds) {
    arm(isOurs, does);
    last(seconds);
    repeat(0.0f);
    // Bursting is off after init(), so burstKilled() has to be called after it.
    explodeDamage = 0.0f;
}

void damageZoneCtrl::touch(LivingObject& victim) {
    // Wren's circle has another pause for monsters, or her bottles would do nothing within it.
    enemyCtrl* const enemy = dynamic_cast<enemyCtrl*>(&victim);
    // Victims that are no monsters share this pause with CircleDamageZoneCrtl.
    if (!isDue(enemy ? enemy->pauses.m_LastPosionDamageCd : victim.m_LastCircleDamgeCd, spareSeconds)) return;
    // Taken before the blow, so that the explosion lies where the victim stood when struck.
    const Vec2 place = victim.getCenterPos();
    strike.hit(victim);
    const bool bursts = explodeDamage > 0.0f && victim.curHp <= 0.0f;
    // The battle's luck is drawn only for a kill that can burst; drawing it for every hit would
    // shift all later draws.
    if (bursts && BaseGameCtrl::chance().unit() < explodeChance) explode(place);
}

void damageZoneCtrl::explode(Vec2 place) const {
    CircleExplode* const explosion = SpawnSkill<CircleExplode>(explosionEffect, place, 0.0f, 0.3f);
    if (explosion) explosion->init(inTeam1, 0.77f, 0.5f, 1.0f, explodeDamage, explosionSource);
}
