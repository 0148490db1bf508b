/*
 * Decides what happens when a shot meets a victim or a wall. touch strikes first, then handles a
 * kill, shows the hit, sets off the explosion and the net, tells the listeners and runs the hit
 * action, and only then counts the hit off. The order matters, because these steps share the plan,
 * the strike and the penetrate count and change them for the steps that follow.
 */
#include <utility>

#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/battle/zones/CapsuleExplode.h"
#include "game/core/PoolMng.h"

namespace {
constexpr int spreading = 202, net = 151;  // effects
constexpr float explosionSeconds = 0.3f;

// 0 stands for a victim that is no enemy.
int numberOf(const LivingObject& victim) {
    const enemyCtrl* const enemy = dynamic_cast<const enemyCtrl*>(&victim);
    return enemy ? enemy->InsId : 0;
}
}  // namespace

void bulletCtrl::touchWall() {
    // A wall takes the shot away without its die action.
    if (!plan.NoCheckWall) PoolMng::Instance().Despawn(object());
}

void bulletCtrl::touch(LivingObject& victim) {
    const int struck = numberOf(victim);
    // A shot that is used up may still touch others before it is gone. The check for 0 is needed
    // because 0 also means that nobody is excepted; without it, victims that are no enemies would
    // be spared.
    if (PenetrateCount < 1 || (struck != 0 && struck == plan.m_ExceptionEnemyId)) return;
    const Vec2 place = victim.getCenterPos();
    strike.hit(victim, m_Direction);
    const bool isKilled = victim.curHp <= 0.0f;
    if (isKilled) afterKill(struck, place);
    // Has to come before explode, which clears the hit effect and the flag that showHit reads for
    // its scale.
    showHit(place);
    if (plan.m_Explode) explode(victim, place);
    if (plan.m_CreateNet) PoolMng::Instance().SpawnSkill(net, place);
    if (std::exchange(plan.m_CreateSub, false)) tell(place, SubBullet::Hit, struck);
    if (std::exchange(plan.m_CreateMain, false)) tell(place, SubBullet::Hit, struck);
    // The copy keeps the running action alive while it replaces the one in the plan.
    const OwnedCall<> action = plan.m_HitAction;  // may set another one
    action();
    if (--PenetrateCount <= 0) return end();
    // Raised only after this hit is dealt with, and once: a share of 0.5 turns 20 into 30 for the
    // hits that follow. afterKill needs the old share, so it has to run earlier.
    if (isKilled) strike.damage *= 1.0f + std::exchange(plan.m_DeltaDamageRate, 0.0f);
}

void bulletCtrl::afterKill(int insId, Vec2 place) {
    if (plan.m_BulletGot && hero()) hero()->UseBullet(-1);
    // Makes up for the hit that touch counts off afterwards: with 1 left, a kill goes to 2 and
    // back to 1, and the shot flies on.
    if (plan.piercesKills || plan.m_DeltaDamageRate > 0.0f) ++PenetrateCount;
    if (plan.m_GemKillSubNum) tell(place, SubBullet::Kill, insId);
}

void bulletCtrl::showHit(Vec2 place) const {
    if (m_HitPrefab < 1) return;
    Object* const effect = PoolMng::Instance().SpawnSkill(m_HitPrefab, place);
    if (effect && plan.m_Explode && plan.m_ExplodeRadius > 0.0f) effect->setScale(plan.m_ExplodeRadius);
}

void bulletCtrl::explode(const LivingObject& target, Vec2 place) {
    // Both are cleared before the spawn, so only the first hit explodes and later ones show no hit
    // effect.
    plan.m_Explode = false;
    m_HitPrefab = 0;
    CapsuleExplode* const explosion = SpawnSkill<CapsuleExplode>(spreading, place);
    if (!explosion) return;
    const bool isOwnDamage = plan.m_ExplodeDmg > 0.0f;
    // Only damage and source go into the blast; knock-back and burns of the shot stay out of it.
    const Strike blast{.damage = isOwnDamage ? plan.m_ExplodeDmg : strike.damage, .source = strike.source};
    explosion->init(inTeam1, blast, plan.m_ExplodeSize, explosionSeconds, plan.m_ExplodeRadius,
                    isOwnDamage ? nullptr : &target, !isOwnDamage);
}

void bulletCtrl::tell(Vec2 place, SubBullet::Reason reason, int except) const {
    fire(subBullet, {inTeam1, place, strike.source, reason, except});
}
