/*
 * At each physics step the places of the sparks are compared with the monsters around them, and
 * whoever is near enough is struck. m_Collided holds those already hit; it is emptied whenever the
 * object is enabled, which also starts the sparks afresh. init() only stores figures and leaves
 * both alone.
 */
#include "game/battle/zones/TriggerParticleCtrl.h"

#include <algorithm>

#include "engine/render/Particles.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/stage/Enemies.h"
#include "game/core/PoolMng.h"

COMPONENT(TriggerParticleCtrl);

void TriggerParticleCtrl::init(float damage, float burnDamage, int damageSource, int hitPrefab,
                               const ArtiSuitEf& aef) {
    m_Damage = damage;
    m_BurnDamage = burnDamage;
    m_DamageSorce = damageSource;
    m_HitPrefab = hitPrefab;
    m_aef = aef;
}

// Where they fly is luck that the battle hangs on: with the same seed they fly the same way.
void TriggerParticleCtrl::onEnabled() {
    m_Collided.clear();
    Particles& sparks = *find<Particles>();
    sparks.clear();
    // The luck is set before play(), so that the new sparks already fly by it.
    sparks.setLuck(Random(static_cast<std::uint64_t>(BaseGameCtrl::chance().below(1 << 30))));
    sparks.play();
}

void TriggerParticleCtrl::onPhysicsStep(float) {
    constexpr float size = 0.1f;
    if (!BaseGameCtrl::isPlaying()) return;
    for (const Vec2 place : find<Particles>()->places()) {
        // The side is fixed, with no team to choose as in the other zones.
        for (enemyCtrl* enemy : Enemies::ArroundCreatures(place, size, layers::targets(true))) touch(*enemy);
    }
}

void TriggerParticleCtrl::touch(enemyCtrl& enemy) {
    // One spark may touch a monster for many steps, and several may touch it in one; only the
    // first touch counts.
    if (std::ranges::count(m_Collided, enemy.InsId) > 0) return;
    m_Collided.push_back(enemy.InsId);
    // Without burn damage there are no burns at all, otherwise four.
    const int burns = m_BurnDamage > 0.0f ? 4 : 0;
    const Strike strike{.damage = m_Damage,
                        .source = m_DamageSorce,
                        .suit = m_aef,
                        .burn = {.damage = m_BurnDamage, .times = burns, .kind = Strike::Fire::InFlames}};
    strike.hit(enemy);
    // Asked after the hit, which may have left the monster inactive.
    if (m_HitPrefab > 0 && enemy.object().isActive())
        PoolMng::Instance().SpawnSkill(m_HitPrefab, enemy.getCenterPos());
}
