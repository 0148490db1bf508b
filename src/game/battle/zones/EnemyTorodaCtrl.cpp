/*
 * Follows the hero of the other side in a straight line and loses speed with each hit. The speed
 * is thus also its life: once it is used up, the next step of a running battle despawns it.
 */
#include "game/battle/zones/EnemyTorodaCtrl.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/PoolMng.h"

COMPONENT(EnemyTorodaCtrl);

namespace {
constexpr float betweenHits = 0.5f;  // seconds
constexpr float lostWithEachHit = 0.35f;
}  // namespace

void EnemyTorodaCtrl::init(bool isOurs, const Strike& does, float moveSpeed) {
    arm(isOurs, does);
    repeat(betweenHits);
    m_MoveSpeed = moveSpeed;
}

void EnemyTorodaCtrl::onPhysicsStep(float seconds) {
    // The base class has its step first, even while the battle is not playing.
    DamageArea::onPhysicsStep(seconds);
    if (!BaseGameCtrl::isPlaying()) return;
    if (m_MoveSpeed <= 0.0f) return PoolMng::Instance().Despawn(object());
    const playerCtrl* const hero = PoolMng::GetGameCtrl()->GetPlayerCtrl(!inTeam1);
    if (hero && hero->object().isActive())
        setPosition(position() + (hero->position() - position()).normalised() * (m_MoveSpeed * seconds));
}

void EnemyTorodaCtrl::touch(LivingObject& victim) {
    DamageArea::touch(victim);
    // A start at 1.0 goes to 0.65, 0.3 and -0.05, so the third hit is the last.
    m_MoveSpeed -= lostWithEachHit;
}
