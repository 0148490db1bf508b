/*
 * Adds hits to a bouncing shot: each touch strikes the victim, may show an effect and turn the
 * shot, and uses up one of its penetrations.
 */
#include "game/battle/shots/BounceBullet.h"

#include "game/core/PoolMng.h"

COMPONENT(BounceBullet);

void BounceBullet::init(bool isOurs, Vec2 direction, const Strike& does, float seconds, float speed,
                        int penetrateCount, int hitPrefab) {
    arm(isOurs, does);
    fly(direction, speed, seconds);
    m_PenetrateCount = penetrateCount;
    m_HitPrefab = hitPrefab;
    // A pooled shot may still have this set from its last flight, so BounceWhenAttack has to be
    // called after init.
    m_BounceWhenAttack = false;
}

void BounceBullet::touch(LivingObject& victim) {
    // Taken before the strike, so effect and turn go by where the victim was when hit.
    const Vec2 place = victim.getCenterPos();
    strike.hit(victim, m_Direction);
    if (m_HitPrefab > 0) {
        PoolMng::Instance().SpawnSkill(m_HitPrefab, place);
        if (m_BounceWhenAttack) turnAwayFrom(place);
    }
    // A count of 1 ends at the first touch, and so does 0.
    if (--m_PenetrateCount <= 0) PoolMng::Instance().Despawn(object());
}
