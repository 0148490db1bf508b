/*
 * Sends a ball through the field that strikes whom it touches, shows a hit effect there and turns
 * away from the victim. BouncingShot does the flying, and touch does the rest. If SetExplode was
 * switched on, a kill also sends out three piercing shots from where the victim was.
 */
#include "game/battle/shots/MagicBallCtrl.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/core/PoolMng.h"

COMPONENT(MagicBallCtrl);

namespace {
constexpr int ballSource = 4, scrapSource = 1;
constexpr int scrap = 20, scrapHit = 4;  // effects
constexpr int scraps = 3;
constexpr float scrapSpeed = 6.0f, scrapRange = 10.0f;
constexpr int throughAll = 999;
}  // namespace

void MagicBallCtrl::fire(bool isOurs, Vec2 direction, float damage, float seconds, float speed,
                         int hitPrefab) {
    arm(isOurs, {.damage = damage, .source = ballSource});
    sparesBuildings = true;
    fly(direction, speed, seconds);
    m_HitPrefab = hitPrefab;
    // Cleared for a ball from the pool, so SetExplode has to be called after fire.
    m_Explode = false;
}

void MagicBallCtrl::touch(LivingObject& victim) {
    // Taken before the strike, so the effect, the turn and the burst share the place where the
    // victim was hit.
    const Vec2 place = victim.getCenterPos();
    strike.hit(victim, m_Direction);
    PoolMng::Instance().SpawnSkill(m_HitPrefab, place);
    turnAwayFrom(place);
    if (m_Explode && victim.curHp <= 0.0f) burst(place);
}

void MagicBallCtrl::burst(Vec2 place) const {
    const float first = BaseGameCtrl::chance().between(0.0f, 360.0f);
    for (int i = 0; i < scraps; ++i) {
        bulletCtrl* const shot = SpawnSkill<bulletCtrl>(scrap, place);
        if (!shot) return;
        // The shots lie 120 degrees apart: a first angle of 50 gives 50, 170 and 290.
        const Vec2 way = direction(first + 360.0f / scraps * static_cast<float>(i));
        // Each shot carries half of the ball's damage, 20 for a ball of 40.
        shot->init(inTeam1, way, {.damage = 0.5f * strike.damage, .source = scrapSource}, scrapSpeed,
                   throughAll, scrapHit);
        shot->SetRange(scrapRange);
    }
}
