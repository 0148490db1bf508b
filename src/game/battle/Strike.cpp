/*
 * Carries out a hit on a monster or the hero. hit first reckons and takes the damage, then brings
 * the lasting effects to whoever survives it. Bonus and suit damage count against monsters alone;
 * the hero takes the plain damage and can be slowed or held.
 */
#include "game/battle/Strike.h"

#include <algorithm>
#include <utility>

#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/names/suits.h"
namespace {
constexpr float coldSlows = 0.5f;
}  // namespace

float ArtiSuitEf::extraDamage(const enemyCtrl& enemy) const {
    if (attrId != suits::hurtsByHealth) return 0.0f;
    // Goes by the monster's full health, not by what is left: 1000 at a share of 0.02 adds 20.
    return enemy.maxHp * (enemy.isCommon() ? attrV1 : attrV2);
}

void Strike::hit(LivingObject& victim, Vec2 way) const {
    if (victim.curHp <= 0.0f) return;
    enemyCtrl* const enemy = dynamic_cast<enemyCtrl*>(&victim);
    const float hurt = enemy ? damageTo(*enemy) : damage;
    // A strike without damage still brings its effects, but neither shakes nor pushes the victim.
    if (hurt != 0.0f) {
        victim.preStatus(freeze, vertigo, paralysis);
        victim.addHp(-hurt, source, isGreat, type);
        way == Vec2{} ? victim.AttackShake() : victim.AttackKoockback(way);
    }
    if (victim.curHp <= 0.0f) return;
    if (enemy) {
        bringTo(*enemy, way);
    } else if (playerCtrl* const hero = dynamic_cast<playerCtrl*>(&victim)) {
        bringTo(*hero);
    }
}

float Strike::damageTo(const enemyCtrl& enemy) const {
    // The bonus does not multiply the suit's part: 20 damage with a bonus of 0.5 and 20 from the
    // suit make 50.
    return damage * factorAgainst(enemy) + suit.extraDamage(enemy);
}

float Strike::factorAgainst(const enemyCtrl& enemy) const {
    // A hit that itself paralyses already counts as one on a paralysed monster. A fire it brings
    // does not, since that is lit after the damage.
    const bool suffers = (against == Paralysed && (enemy.isParalysising() || paralysis > 0.0f)) ||
                         (against == Burning && enemy.HasBurn()) ||
                         (against == Held && (enemy.isFreezing() || enemy.isParalysising()));
    return suffers ? 1.0f + bonus : 1.0f;
}

void Strike::bringTo(enemyCtrl& enemy, Vec2 way) const {
    if (burn.times > 0) setAlight(enemy);
    if (knockBack > 0.0f) enemy.KnockBackTo(knockBack, way.normalised());
    if (vertigo > 0.0f) enemy.VertigoTimes(vertigo);
    if (paralysis > 0.0f) enemy.paralysis(paralysis, weakness);
    if (slow.rate != 0.0f) enemy.slowDown(slow.rate, slow.seconds);
    if (light.seconds > 0.0f) enemy.SetLightDamage(light.rate, light.seconds);
    if (lightWave.seconds > 0.0f) enemy.SetLightWaveDamage(lightWave.rate, lightWave.seconds);
    // A monster that cannot freeze is spared the cold's slowing as well, though not the separate
    // slow above.
    if (freeze <= 0.0f || !enemy.canFreeze()) return;
    if (freezesAnew) return enemy.freeze(freeze);
    // With freeze at 1 the first hit freezes for a second and slows; while hasFrozen stays set,
    // further hits only slow for a second.
    if (!std::exchange(enemy.hasFrozen, true)) enemy.freeze(freeze);
    enemy.slowDown(coldSlows, freeze);
}

void Strike::setAlight(enemyCtrl& enemy) const {
    enemy.Burn(burn, source);
    // In the arena that alone would answer any crowd, whoever sends it.
    if (burn.lifeRate > 0.0f && !PoolMng::battle.is(Fight::Debate)) enemy.m_LifeRate = burn.lifeRate;
    if (burn.deadBoom <= 0.0f) return;
    enemy.addDebuff(BuffType::EnemyDeadBoom, burn.deadBoom);
    enemy.SetExplodeData(burn.boomSize, burn.boomRadius);
}

void Strike::bringTo(playerCtrl& hero) const {
    if (slow.rate != 0.0f) hero.slowDown(slow.rate, slow.seconds);
    // The longer of the two counts, not their sum: 1 and 2 seconds hold him for 2.
    if (const float held = std::max(freeze, paralysis); held > 0.0f) hero.SetFreeze(held);
}
