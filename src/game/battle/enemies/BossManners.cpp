#include "game/battle/enemies/BossManners.h"

#include <array>

#include "engine/animation/Animator.h"
#include "engine/render/Particles.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/Strike.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/warnings/warnings.h"
#include "game/core/PoolMng.h"

COMPONENT(BossManners);

namespace {
// An ellipse around the dragon's feet. Bosses are taller than he: it reaches further down than up.
constexpr Vec2 middleOfRoom{0.0f, -0.9f}, room{2.4f, 2.7f};
constexpr float wayRound =
    1.9f;  // times as wide for whoever has to get to the other side, past those who are there
constexpr float border = 0.08f;    // of it, in which he comes to rest
constexpr float backwards = 2.0f;  // when he has to step back
constexpr float straight = 0.7f;   // who walks so much towards the dragon doesn't mean to pass him

// As seen from the dragon: first beside him, then behind.
constexpr std::array<Vec2, 3> spots{{{-2.4f, 0.2f}, {2.4f, 0.2f}, {0.0f, 3.0f}}};
constexpr float near = 8.0f;  // where he chooses one
constexpr float arrived = 0.25f;

constexpr float gathers = 1.05f, recovers = 0.45f, rests = 0.9f;  // seconds
constexpr float weight = 4.0f;                                    // of a blow, in touches
constexpr float reach = 1.5f;                                     // around the dragon
constexpr int dust = 174;                                         // effect ...
constexpr float dustReach = 2.4f;                                 // ... so large
}  // namespace

void BossManners::onCreated() { animator = find<Animator>(); }

void BossManners::onStarted() { enemy = find<enemyCtrl>(); }

void BossManners::onEnabled() {
    spot = -1;
    isBeside = false;
    rest = 0.0f;
}

Vec2 BossManners::walkAround(Vec2 velocity) {
    const DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl;
    const float speed = velocity.length();
    if (speed == 0.0f || !dragon) return velocity;
    const Vec2 off = position() - dragon->position();
    if (off.length() > near) spot = -1;
    const bool isBound = off.length() <= near && isBoundFor(dragon->position(), velocity);
    if (isBound && spot < 0) spot = chooseSpot(off);
    isBeside = isBound && distance(off, spots[spot]) < arrived;
    if (isBeside) return {};
    if (isBound) velocity = (spots[spot] - off).normalised() * speed;

    const bool isAcross = isBound && off.x * spots[spot].x < 0.0f;
    const Vec2 from = off - middleOfRoom, free = isAcross ? room * wayRound : room;
    const float away = Vec2{from.x / free.x, from.y / free.y}.length();
    const Vec2 out = Vec2{from.x / (free.x * free.x), from.y / (free.y * free.y)}.normalised();
    if (away > 1.0f || velocity.dot(out) >= 0.0f) return velocity;
    // A dash has brought him there, or others push.
    if (!isAcross && away < 1.0f - border) return out * (backwards * speed);
    const Vec2 along{-out.y, out.x};
    return (along * (along.dot(velocity) < 0.0f ? -1.0f : 1.0f) + out * (1.0f - away)).normalised() * speed;
}

// Or for somebody who hides behind him.
bool BossManners::isBoundFor(Vec2 dragon, Vec2 velocity) const {
    const Vec2 way = dragon + middleOfRoom - position(), scaled{way.x / room.x, way.y / room.y};
    const Vec2 course = Vec2{velocity.x / room.x, velocity.y / room.y}.normalised();
    const bool isInTheWay =
        scaled.dot(course) > 0.0f && std::abs(scaled.x * course.y - scaled.y * course.x) < straight;
    return isInTheWay &&
           distance(position(), enemy->GetTargetPosition()) > distance(position(), dragon) - room.x;
}

// The nearest one that is free.
int BossManners::chooseSpot(Vec2 off) const {
    std::array<bool, spots.size()> isTaken{};
    for (const Object* const other : object().parent()->children()) {
        const BossManners* const boss = other->isActive() ? other->find<BossManners>() : nullptr;
        if (boss && boss != this && boss->spot >= 0 && !boss->enemy->IsDead) isTaken[boss->spot] = true;
    }
    const int nearest = off.x < 0.0f ? 0 : 1;
    for (const int wanted : {nearest, 1 - nearest, 2})
        if (!isTaken[wanted]) return wanted;
    return nearest;
}

void BossManners::onPhysicsStep(float seconds) {
    const Ref<DragonCtrl> dragon = BaseGameCtrl::m_DragonCtrl;
    if (!BaseGameCtrl::isPlaying() || enemy->IsDead || !dragon || dragon->IsDead) return;
    rest -= seconds;
    if (!isBeside || rest > 0.0f || enemy->isHeld() || enemy->state() != EnemyAnimatorState::Run) return;
    rest = gathers + recovers + rests;
    start(strike(dragon));
}

Routine BossManners::strike(Ref<DragonCtrl> dragon) {
    const Vec2 target = dragon->position();
    enemy->pose(gathers + recovers);
    enemy->FacePosition(target.x, true);
    animator->trigger("blow");
    warnings::CircleAlert2(gathers, target, reach, {});
    co_await waitSeconds(gathers);
    if (enemy->IsDead || enemy->isHeld() || !dragon) co_return;
    SpawnSkill<Particles>(dust, target, 0.0f, reach / dustReach);
    dragon->EnterAddHp(-weight * enemy->Atk);
    playerCtrl* const hero = enemy->foe();
    const bool isHit = hero && hero->object().isActive() && distance(hero->position(), target) <= reach;
    if (isHit) Strike{.damage = enemy->Atk, .source = damageSources::monster(enemy->m_EnemyId)}.hit(*hero);
}
