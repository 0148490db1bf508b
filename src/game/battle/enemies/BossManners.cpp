#include "game/battle/enemies/BossManners.h"

#include "engine/animation/Animator.h"
#include "engine/render/Particles.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/Strike.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/warnings/warnings.h"
#include "game/core/PoolMng.h"

COMPONENT(BossManners);

namespace {
// An ellipse around the dragon's feet. Bosses are taller than he: it reaches further down than up.
constexpr Vec2 middleOfRoom{0.0f, -0.9f}, room{2.4f, 2.7f};
constexpr float border = 0.08f;    // of it, in which he comes to rest
constexpr float lowest = -0.9f;    // from there upwards, as seen from the dragon, he may stay
constexpr float backwards = 2.0f;  // when he has to step back
constexpr float straight = 0.7f;   // who walks so much towards the dragon doesn't mean to pass him

constexpr float gathers = 1.05f, recovers = 0.45f, rests = 0.9f;  // seconds
constexpr float weight = 4.0f;                                    // of a blow, in touches
constexpr float reach = 1.5f;                                     // around the dragon
constexpr int dust = 174;                                         // effect ...
constexpr float dustReach = 2.4f;                                 // ... so large
}  // namespace

void BossManners::onCreated() { animator = find<Animator>(); }

void BossManners::onStarted() { enemy = find<enemyCtrl>(); }

void BossManners::onEnabled() {
    isBeside = false;
    rest = 0.0f;
}

Vec2 BossManners::walkAround(Vec2 velocity) {
    const DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl;
    const float speed = velocity.length();
    if (speed == 0.0f || !dragon) return velocity;
    const Vec2 off = position() - dragon->position(), from = off - middleOfRoom;
    const float away = Vec2{from.x / room.x, from.y / room.y}.length();
    const Vec2 out = Vec2{from.x / (room.x * room.x), from.y / (room.y * room.y)}.normalised();
    const float inwards = -velocity.dot(out) / speed;
    const bool isTooNear = away < 1.0f - border;  // a dash has brought him there, or others push
    isBeside = !isTooNear && away < 1.0f + border && inwards > straight && off.y > lowest;
    if (away > 1.0f || inwards <= 0.0f) return velocity;
    if (isTooNear) return out * (backwards * speed);
    if (isBeside) return {};
    // Along the border: to where he wants, or up to the dragon's side.
    const Vec2 along{-out.y, out.x};
    const float turn = inwards > straight ? along.y : along.dot(velocity);
    return (along * (turn < 0.0f ? -1.0f : 1.0f) + out * (1.0f - away)).normalised() * speed;
}

void BossManners::onPhysicsStep(float seconds) {
    const Ref<DragonCtrl> dragon = BaseGameCtrl::m_DragonCtrl;
    if (!BaseGameCtrl::isPlaying || enemy->IsDead || !dragon || dragon->IsDead) return;
    rest -= seconds;
    if (!isBeside || rest > 0.0f || enemy->isHeld() || enemy->state() != EnemyAnimatorState::Run) return;
    rest = gathers + recovers + rests;
    start(strike(dragon));
}

Routine BossManners::strike(Ref<DragonCtrl> dragon) {
    const Vec2 place = dragon->position();
    enemy->pose(gathers + recovers);
    enemy->FacePosition(place.x, true);
    animator->trigger("blow");
    warnings::CircleAlert2(gathers, place, reach, {});
    co_await waitSeconds(gathers);
    if (enemy->IsDead || enemy->isHeld() || !dragon) co_return;
    SpawnSkill<Particles>(dust, place, 0.0f, reach / dustReach);
    if (dragon->InvincibleTimes <= 0.0f) dragon->EnterAddHp(-weight * enemy->Atk);
    playerCtrl* const hero = enemy->foe();
    const bool isHit = hero && hero->object().isActive() && distance(hero->position(), place) <= reach;
    if (isHit) Strike{.damage = enemy->Atk}.hit(*hero);
}
