/*
 * Steers a shot from init until it goes back to the pool. init arms it and wipes its plan, the
 * setters then fill the plan in, and each physics step reads it: first whether the shot has ended,
 * then following, returning, the border and bouncing. The velocity is set last, so a turn counts
 * in the same step. What comes to its end through range, bounce time or last hit passes through
 * end, which runs the die action; a shot that is merely lost is despawned without it.
 */
#include "game/battle/shots/bulletCtrl.h"

#include "engine/physics/Body.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/shots/bounce.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"

COMPONENT(bulletCtrl);

namespace {
constexpr float farthest = 30.0f;
constexpr float secondsOutside = 2.0f;  // for which a shot may be on its way into the view
}  // namespace

void bulletCtrl::onCreated() { body = &object().findOrAdd<Body>(); }

void bulletCtrl::init(bool isInTeam1, Vec2 direction, const Strike& does, float moveSpeed, int penetrate,
                      int hitPrefab) {
    arm(isInTeam1, does);
    m_Direction = direction.normalised();
    if (m_Direction == Vec2{}) m_Direction = {1.0f, 0.0f};  // or it would hang in the air for ever
    m_MoveSpeed = moveSpeed;
    // At least one hit, since touch ignores victims once the count is below 1.
    PenetrateCount = std::max(penetrate, 1);
    m_HitPrefab = hitPrefab;
    // Drops what the last life was told, so the setters have to be called after init.
    plan = {};
    // Shots of towers get a range of 30 units unless SetRange changes it afterwards.
    if (does.source >= damageSources::firstTower) plan.m_Range = farthest;
    m_OriginPos = position();
    pointAhead();
}

void bulletCtrl::SetReturn(float speed) {
    plan.m_Return = true;
    plan.m_ReturnSpeed = speed;
    // A returning shot does not stop where it began but flies on past it, so the range is what
    // ends it. A range of one's own has to be set after this call.
    plan.m_Range = farthest;
}

void bulletCtrl::SetBounce(float seconds) {
    plan.m_BounceRect = true;
    plan.m_Duration = seconds;
}

// The time lies in the same field as that of SetBounce, so the later call decides for both.
void bulletCtrl::SetTracePlayer(float seconds, float degrees, float interval) {
    plan.m_TracePlayer = true;
    plan.m_Duration = seconds;
    plan.m_MaxAngle = degrees;
    plan.m_TraceCD = interval;
}

void bulletCtrl::SetExplode(float prefabScale, Vec2 explodeSize, float explodeDmg) {
    plan.m_Explode = true;
    plan.m_ExplodeRadius = prefabScale;
    plan.m_ExplodeSize = explodeSize;
    plan.m_ExplodeDmg = explodeDmg;
}

void bulletCtrl::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying()) return;
    if (plan.m_BounceRect) keepInField();
    if (isAtEnd()) return;
    m_ExistTime += seconds;
    if (plan.m_TracePlayer) trace(seconds);
    if (plan.m_Return) turnBack();
    if (plan.m_GemCanSubRadius > 0.0f) tellAtBorder();
    if (plan.m_BounceRect) {
        if (isOver(seconds)) return end();
        if (bounce(position(), field(), m_Direction)) pointAhead();
    }
    body->setVelocity(m_Direction * m_MoveSpeed);
}

bool bulletCtrl::isAtEnd() {
    if (plan.m_Range > 0.0f) {
        // Without speed the shot would never get out of its range, so it ends after two seconds. A
        // returning one is spared, as it passes through a standstill.
        const bool isStuck = !plan.m_Return && m_MoveSpeed <= 0.0f && m_ExistTime > secondsOutside;
        if (!isStuck && (position() - m_OriginPos).squaredLength() <= plan.m_Range * plan.m_Range)
            return false;
        end();
        return true;
    }
    // Reached only without a range. A following shot lives for its duration, or without limit if
    // that is 0; others are lost when they are older than two seconds and outside the view, which
    // leaves time to fly in from beyond it.
    const bool isLost = plan.m_TracePlayer ? plan.m_Duration > 0.0f && m_ExistTime > plan.m_Duration
                                           : !plan.m_Return && m_ExistTime > secondsOutside &&
                                                 !BaseGameCtrl::viewRect().contains(position());
    if (isLost) PoolMng::Instance().Despawn(object());
    return isLost;
}

bool bulletCtrl::isOver(float seconds) {
    // A bounce time of 0 from the start means no limit.
    if (plan.m_Duration <= 0.0f) return false;
    plan.m_Duration -= seconds;
    return plan.m_Duration <= 0.0f;
}

void bulletCtrl::trace(float seconds) {
    const playerCtrl* const hero = playerCtrl::Instance;
    plan.m_pastCD += seconds;
    // Without a hero the waiting time keeps adding up, so the shot turns as soon as there is one.
    if (!hero || plan.m_pastCD < plan.m_TraceCD) return;
    plan.m_pastCD = 0.0f;
    const Vec2 wanted = hero->getCenterPos() - position();
    // The signed angle from the way it flies to the hero, between -180 and 180, so it turns the
    // shorter way round. With the hero 50 degrees off and a maximum of 15, it turns by 15.
    const float turn = degrees(std::atan2(m_Direction.cross(wanted), m_Direction.dot(wanted)));
    m_Direction =
        Util::VectorRotate(m_Direction, radians(std::clamp(turn, -plan.m_MaxAngle, plan.m_MaxAngle)));
    pointAhead();
}

// On its way back it points to where it flies, too, and becomes faster.
void bulletCtrl::turnBack() {
    // A speed of 5 that loses 2 a step goes 3, 1, -1. Below zero the sign moves into the direction
    // and the loss becomes a gain, so it flies back with 1, 3, 5 and does not turn a second time.
    m_MoveSpeed -= plan.m_ReturnSpeed;
    if (m_MoveSpeed >= 0.0f) return;
    m_MoveSpeed = -m_MoveSpeed;
    m_Direction = -m_Direction;
    plan.m_ReturnSpeed = -plan.m_ReturnSpeed;
    pointAhead();
    object().setScale(object().scale() * Vec2{1.0f, -1.0f});  // what had its feet below keeps them there
}

void bulletCtrl::tellAtBorder() {
    const Rect inner = PoolMng::GetGameCtrl()->fieldOf(inTeam1, plan.m_GemCanSubRadius);
    const Vec2 place = position();
    if (place.x > inner.min.x && place.x < inner.max.x && place.y > inner.min.y && place.y < inner.max.y)
        return;
    // Cleared before telling, so the border is told once in a life.
    plan.m_GemCanSubRadius = 0.0f;
    tell(place, SubBullet::ViewBorder);
}

void bulletCtrl::pointAhead() {
    if (m_Direction != Vec2{}) object().setRotation(degrees(std::atan2(m_Direction.y, m_Direction.x)));
}

void bulletCtrl::end() {
    // The action is taken out of the plan before it runs, so a second end cannot run it again.
    std::exchange(plan.m_DieAction, {})(position());
    PoolMng::Instance().Despawn(object());
}
