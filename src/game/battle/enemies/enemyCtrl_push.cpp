/*
 * Moves an enemy from outside: knock-backs, drags and pulls are tweens, a push is a physics
 * impulse, and a shake sets the position step by step. A running drag refuses both another drag
 * and a knock-back, while a running knock-back refuses just another knock-back. Their flags are
 * cleared when the tween completes, or by endMoves when it is killed. AttackKoockback and
 * AttackShake also see a dead enemy off, with DieAction at the end of its last movement.
 */
#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/physics/Body.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/layers.h"
#include "game/core/PoolMng.h"
#include "game/core/names/enemies.h"
namespace {
// In the arena the living stay on their own half.
Vec2 withinHalf(const enemyCtrl& enemy, Vec2 place) {
    if (!PoolMng::battle.is(Fight::Debate) || enemy.IsDead) return place;
    return {place.x,
            enemy.inTeam1 ? std::max(place.y, layers::arenaMiddle) : std::min(place.y, layers::arenaMiddle)};
}
}  // namespace

void enemyCtrl::KnockBackTo(float distance, Vec2 direction, bool ingoreDead) {
    if (isDraging || isKnockBacking || (IsDead && !ingoreDead)) return;
    isKnockBacking = true;
    // Slow enemies are moved less: at moveSpeed 0.4 a distance of 2 becomes 1 before resistance,
    // and from 0.8 upwards it stays whole.
    const float way = resist(statuses.knockBackResistance, std::min(moveSpeed / 0.8f, 1.0f) * distance);
    statuses.knockBackResistance.pauseFor(0.2f);
    tween(*this)
        .moveTo(withinHalf(*this, position() + direction * way), statuses.knockBackResistance.rate * 0.2f)
        .ease(Ease::Out)
        .then([this] { isKnockBacking = false; });
}

void enemyCtrl::BeDrageTo(Vec2 place, float seconds) {
    if (isDraging) return;
    isDraging = true;
    tween(*this).moveTo(withinHalf(*this, place), seconds).then([this] { isDraging = false; });
}

void enemyCtrl::pullTo(Vec2 place, float seconds) {
    const float share = PoolMng::battle.is(Fight::Debate) ? resist(statuses.pullResistance, 1.0f) : 1.0f;
    // A share of 0.5 drags it half of the way. With nothing left of the pull no drag starts, so
    // isDraging does not block other moves for nothing.
    if (share > 0.0f) BeDrageTo(position() + (place - position()) * share, seconds);
}

// They are cut short, and nobody else would tell it that they are over.
void enemyCtrl::endMoves() {
    killMoves(object());
    isDraging = isKnockBacking = false;
}

void enemyCtrl::AttackKoockback(Vec2 way) {
    way = way.normalised();
    if (IsDead) {
        if (isBoss() || m_EnemyId == enemies::jar || moveSpeed <= 0.0f) return DieAction();
        // A shake that went on would keep setting the position against the tween below.
        stop(reaction);
        killMoves(object());
        SetAnimatorState(EnemyAnimatorState::Thrown);
        tween(*this).moveTo(position() + way * 2.0f, 0.24f).ease(Ease::Out).then([this] { DieAction(); });
    } else if (isDraging) {
        return;
    } else if (mRig->isSimulated()) {
        stop(reaction);
        reaction = start(push(way * 3.0f));
    } else {
        KnockBackTo(0.2f, way, true);
    }
}

Routine enemyCtrl::push(Vec2 impulse) {
    isAttackKoockbackActive = true;
    mRig->addImpulse(impulse);
    co_await waitSeconds(0.1);
    isAttackKoockbackActive = false;
}

void enemyCtrl::AttackShake() {
    if (IsDead) {
        if (isBoss() || m_EnemyId == enemies::jar) return DieAction();
        stopRoutines();
    } else if (isAttackKoockbackActive || isDraging || isBoss()) {
        return;
    }
    reaction = start(shake());
}

Routine enemyCtrl::shake() {
    constexpr int times = 5;
    constexpr float range = 0.1f;
    isAttackKoockbackActive = true;
    const Vec2 place = position();
    for (int i = 0; i < times; ++i) {
        // The root spreads the places evenly over the disc: a share of 0.25 gives 0.05, half the
        // range, and that inner disc is a quarter of the area.
        setPosition(place + direction(BaseGameCtrl::chance().between(0.0f, 360.0f)) *
                                (range * std::sqrt(BaseGameCtrl::chance().share())));
        co_await waitSeconds(0.2 / times);
    }
    // Each step was taken from the remembered place, not from the last one, so nothing adds up and
    // it ends where it began.
    setPosition(place);
    isAttackKoockbackActive = false;
    if (IsDead) DieAction();
}
