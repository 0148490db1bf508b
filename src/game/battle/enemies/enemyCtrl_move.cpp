/*
 * Moves a monster through one physics step after another: it settles the target, runs down timers
 * and fires, then turns speed into mass and velocity. The target is a taunter, the hero or the
 * dragon, and none means that the path is followed. velocity mirrors what the body was last given,
 * so that pushes can last while it stays the same. Dragged, pushed and held monsters go through
 * the same steps with speed 0. stopTime and m_DamageInterval, set by an attack, make it stand and
 * let the hero push through.
 */
#include <fmt/format.h>

#include <limits>

#include "engine/animation/Animator.h"
#include "engine/base/Log.h"
#include "engine/physics/Body.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/BossManners.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/enemies.h"
#include "game/core/names/tips/battle.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/parts/ChatObjCtrl.h"
namespace {
constexpr float secondsBetweenHits = 0.5f;
constexpr float reachedPoint = 3.0f;  // units; nobody walks to the very point

// Bosses grow impatient, up to twice their speed.
constexpr float patience = 30.0f;  // seconds
// Share of moveSpeed gained each time: five rounds, 150 seconds, from no gain to twice the speed.
constexpr float hurry = 0.2f;
constexpr Color impatient{0.0f, 1.0f, 0.0f};

// Whoever is slowed stands firm in the crowd.
constexpr float lightest = 1.0f, heldMass = 10000.0f, heaviestOfCrowd = 50000.0f;
constexpr float pushedMass = 10.0f;  // the hero has 1: he gets past one at two thirds of his speed

// Units around the hero in which slowNeighbours works.
constexpr float neighbourhood = 6.0f;

constexpr float leftBehind = 5.0f;  // units outside of the view

constexpr float sentenceSeconds = 2.6f;
constexpr Vec2 overTheHead{0.0f, 0.3f};
}  // namespace

void enemyCtrl::onPhysicsStep(float seconds) {
    if (m_EnemyId <= 0 || !BaseGameCtrl::isPlaying() || IsDead) return;
    if (footCircle) footCircle->setPosition(position());
    // A taunt ends with its target; until then checkTarget must not run, or it would choose
    // another one.
    if (m_Chaofenging && (!m_Target || !m_Target->isActive())) m_Chaofenging = false;
    if (!m_Chaofenging) checkTarget();
    hurryUp(seconds);
    countDown(seconds);
    burnOn(seconds);
    // The fire may have killed it, and a body about to fall must neither walk nor use skills.
    if (IsDead) return;
    const bool isPulled = isDraging || isKnockBacking;
    if (animator) animator->setSpeed(isHeld() ? 0.0f : m_State == EnemyAnimatorState::Run ? haste : 1.0f);
    if (!isPulled && !isHeld()) FacePosition(GetTargetPosition().x, false);
    const float speed = speedNow();
    weigh(speed);
    // weigh has had the real speed, so a pull alone does not make it heavy.
    const float effective = isPulled ? 0.0f : speed;
    PoolMng::battle.is(Fight::Night) ? walkToDragon(effective) : walk(effective);
    if (!isPulled && !isHeld() && !PoolMng::battle.is(Fight::Night)) SkillActCheck(seconds);
}

void enemyCtrl::checkTarget() {
    if (PoolMng::battle.is(Fight::Debate)) return;  // everybody has his target there
    // In this order: the living hero in sight, the path, the dragon, the hero at any distance.
    if (hero && hero->curHp > 0.0f && distance(position(), hero->position()) <= m_Vision) {
        m_Target = &hero->object();
    } else if (!m_PathPoints.empty()) {
        m_Target = nullptr;
    } else if (BaseGameCtrl::m_DragonCtrl) {
        m_Target = &BaseGameCtrl::m_DragonCtrl->object();
    } else if (hero) {
        m_Target = &hero->object();
    }
}

void enemyCtrl::wantKettle() {
    constexpr float inItsWay = 2.0f, heavy = 6.0f;
    m_Vision = inItsWay;
    weightOnKettle = heavy;
    // So large a number does not shrink when seconds are taken from it, but takeCover sets it back
    // to 0.
    useNoSkill(std::numeric_limits<float>::max());  // those are for Wren
}

void enemyCtrl::ChangeTarget(Object& target) {
    if (m_Chaofenging || isBoss()) return;
    m_Target = &target;
    m_Chaofenging = true;
}

void enemyCtrl::TargetDie(Object& target) {
    if (m_Target != &target) return;
    m_Target = nullptr;
    m_Chaofenging = false;
    // In a debate this chooses nobody, and the target stays empty.
    checkTarget();
}

Vec2 enemyCtrl::GetTargetPosition() const {
    if (m_Target) return m_Target->position();
    return m_PathPoints.empty() ? position() : m_PathPoints.front();  // nowhere to go: it stays
}

void enemyCtrl::hurryUp(float seconds) {
    if (!isBoss() || moveSpeed <= deltaMoveSpeed) return;
    appearTime += seconds;
    if (appearTime < patience) return;
    // What is over 30 seconds counts towards the next round.
    appearTime -= patience;
    deltaMoveSpeed += hurry * moveSpeed;
    Log::info(fmt::format("moveSpeed: {}, deltaMoveSpeed: {}", moveSpeed, deltaMoveSpeed));
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) {
        battle->ShowLabel(LocalLanguage::GetTips(tips::enemyHurries), getCenterPos(), impatient);
    }
}

float enemyCtrl::speedNow() const {
    if (isHeld() || stopTime > 0.0f) return 0.0f;
    return (moveSpeed + deltaMoveSpeed) * statuses.pace();
}

void enemyCtrl::weigh(float speed) {
    const float own = moveSpeed + deltaMoveSpeed;
    if (own <= 0.0f || m_Mass >= heaviestOfCrowd) return;
    // Whoever has butted somebody stands for a moment, too. The hero pushes through, or two would be a wall.
    const bool isPushed = m_DamageInterval > 0.0f && !isHeld() && hero && hero->isHeadingFor(position());
    // With a speed of 4: slowed to 2 it weighs 0.5 * 10000 + 1 = 5001, held 10001, at full speed
    // 1. Being pushed by the hero goes before all of this.
    const float mass = isPushed       ? pushedMass * sturdiness
                       : speed >= own ? lightest
                                      : (1.0f - speed / own) * heldMass + lightest;
    if (mass == m_Mass) return;
    m_Mass = mass;
    mRig->setMass(mass);
}

void enemyCtrl::walk(float speed) {
    if (PoolMng::battle.is(Fight::Ring)) stayAhead();
    // At speed 0, as when it is held or dragged, the next line stops the push instead.
    if (isAttackKoockbackActive && speed > 0.0f) return;  // the push carries on
    if (isAttackKoockbackActive || m_State != EnemyAnimatorState::Run) return stand();
    if (speed > 0.0f && !isBoss() && hero) {
        const bool isNear = (hero->position() - position()).squaredLength() < neighbourhood * neighbourhood;
        // 0.3 leaves 70 percent of the speed; a negative value would hurry them and counts as 0.
        if (isNear) speed *= 1.0f - std::max(hero->InitAttr[attributes::slowNeighbours], 0.0f);
    }
    const Vec2 way = GetTargetPosition() - position();
    go(way.normalised() * speed);
    // Points are dropped only while the path is followed, so a chase leaves the rest of the way as
    // it was.
    if (!m_Target && !m_PathPoints.empty() && way.squaredLength() < reachedPoint * reachedPoint) {
        m_PathPoints.erase(m_PathPoints.begin());
    }
}

// Down to the line that the dragon guards, then to himself.
void enemyCtrl::walkToDragon(float speed) {
    const DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl;
    if (isAttackKoockbackActive || !dragon) return;
    // Once over the line it stays so, even if a push throws it back.
    m_ReachDragonLine |= position().y <= dragon->TargetLineY;
    const Vec2 way =
        m_ReachDragonLine ? (dragon->position() - position()).normalised() : DragonCtrl::DownVec2;
    velocity = manners ? manners->walkAround(way * speed) : way * speed;
    mRig->setVelocity(velocity);  // in every step: this way stays the same, and no push would ever end
}

void enemyCtrl::stand() {
    // Forgotten here as well, or go() would take the old velocity for given and leave the body
    // standing.
    velocity = {};
    mRig->setVelocity({});
}

void enemyCtrl::go(Vec2 wanted) {
    if (manners) wanted = manners->walkAround(wanted);
    // Giving the same velocity again would wipe out a push.
    if (wanted == velocity) return;
    velocity = wanted;
    mRig->setVelocity(wanted);
}

// Whom the hero has left behind comes back in front of him.
void enemyCtrl::stayAhead() {
    Rect around = BaseGameCtrl::viewRect();
    // 5 units on each side: a view of 20 by 10 becomes 30 by 20.
    around = Rect::around(around.centre(), around.size() + Vec2{leftBehind, leftBehind} * 2.0f);
    if (!hero || around.contains(position())) return;
    // Whoever is outside but ahead of him stays where it is.
    if (hero->m_Direction.dot(position() - around.centre()) >= 0.5f) return;
    const Rect strip = Util::GetSpawnRec2(hero->m_Direction, around);
    setPosition(strip.at({BaseGameCtrl::chance().share(), BaseGameCtrl::chance().share()}));
}

void enemyCtrl::FacePosition(float x, bool mustDo) {
    if (!mustDo && (moveSpeed <= 0.0f || std::abs(lastFaceX - x) <= 0.2f)) return;
    lastFaceX = x;
    const Vec2 scale = object().scale();
    const bool isRight = position().x < x;
    // Without m_InitScaleXMinus a positive scale looks left, with it right; IsFacingLeft reads it
    // the same way.
    object().setScale({std::abs(scale.x) * (isRight == m_InitScaleXMinus ? 1.0f : -1.0f), scale.y});
}

bool enemyCtrl::IsFacingLeft() const { return (object().scale().x < 0.0f) == m_InitScaleXMinus; }

void enemyCtrl::SetStop(float seconds) {
    // A shorter stop never cuts a longer one short.
    if (curHp > 0.0f) stopTime = std::max(stopTime, seconds);
}

void enemyCtrl::Speak(std::string content, OwnedCall<> cb) const {
    PanelMng::SpeakChat({.speaker = &object(),
                         .content = std::move(content),
                         .offset = getTopPos() - position() + overTheHead,
                         .faceLeft = false,
                         .lifeTime = sentenceSeconds,
                         .isAside = true,
                         .cb = std::move(cb)});
}

void enemyCtrl::pose(float seconds) {
    SetStop(seconds);
    useNoSkill(seconds);
}

void enemyCtrl::SetSimulated(bool isOn) { Body::setSimulatedBelow(object(), isOn); }

bool enemyCtrl::canBeHit() const { return curHp > 0.0f && mRig->isSimulated(); }

bool enemyCtrl::HasParalysisEffect() const {
    return m_EnemyId == enemies::elephant && m_State == EnemyAnimatorState::Skill1;
}

void enemyCtrl::ResetAttack() {
    // A skill or the fall, both from Death upwards, keeps its clip.
    if (!isHeld() && m_State < EnemyAnimatorState::Death) SetTrigger("attack");
    m_DamageInterval = secondsBetweenHits;
    SetStop(secondsBetweenHits);
}

// The heavier one pushes the others out of its way.
void enemyCtrl::onCollisionEnter(Collider& other) {
    enemyCtrl* const neighbour = other.findOwner<enemyCtrl>();
    // Only the heavier one acts, and equal masses leave each other alone.
    if (!neighbour || neighbour->curHp <= 0.0f || neighbour->m_Mass >= m_Mass) return;
    neighbour->AttackKoockback(Util::GetNormalDir(getCenterPos(), neighbour->getCenterPos(), GetVelocity()));
}
