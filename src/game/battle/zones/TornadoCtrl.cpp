/*
 * Walks straight on at a fixed velocity and strikes on contact as GemCollide does. For one skill
 * two countdowns run besides: one strikes everything in a capsule every 0.97 seconds, the other
 * draws the monsters in once after 3 seconds. All of it rests while the battle is not playing.
 */
#include "game/battle/zones/TornadoCtrl.h"

#include "engine/physics/Body.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/stage/Enemies.h"

COMPONENT(TornadoCtrl);

namespace {
constexpr int springCleaning = 70;  // skill
constexpr float hitInterval = 0.97f, dragAt = 3.0f, dragSeconds = 0.5f;
constexpr Vec2 hitArea{3.82f, 3.6f};
constexpr float dragRadius = 2.8f, dragHeight = 0.5f;
constexpr float crowded = 0.5f;  // so far from its middle they end up
}  // namespace

void TornadoCtrl::onCreated() { body = &object().findOrAdd<Body>(); }

void TornadoCtrl::init(bool isOurs, int skillId, float speed, Vec2 direction) {
    GemCollide::init(skillId, isOurs);
    velocity = direction * speed;
    isSpringCleaning = skillId == springCleaning;
    untilHit = hitInterval;
    untilDrag = dragAt;
}

void TornadoCtrl::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying()) return;
    body->setVelocity(velocity);
    if (!isSpringCleaning) return;
    untilHit -= seconds;
    if (untilHit <= 0.0f) HitCall();
    // Read before the subtraction, so that only the step that crosses zero drags; afterwards
    // untilDrag just goes on falling.
    const bool isDragged = untilDrag <= 0.0f;
    untilDrag -= seconds;
    if (!isDragged && untilDrag <= 0.0f) DragEnemys();
}

void TornadoCtrl::HitCall() {
    // Added and not set, so a late step does not slow the pace: from -0.01 it goes to 0.96.
    untilHit += hitInterval;
    for (enemyCtrl* enemy :
         Enemies::inCapsule(position(), hitArea * object().scale().x, layers::targets(inTeam1)))
        strikeOfNow().hit(*enemy);
}

void TornadoCtrl::DragEnemys() const {
    // The search is centred a little higher than the place they are pulled to.
    const Vec2 middle = position() + Vec2{0.0f, dragHeight};
    for (enemyCtrl* enemy :
         Enemies::ArroundCreatures(middle, dragRadius * object().scale().x, layers::targets(inTeam1))) {
        // Each gets an end point of its own, up to 0.5 off on either axis, so they do not all land
        // on one spot.
        const float right = BaseGameCtrl::chance().between(-crowded, crowded);
        const float up = BaseGameCtrl::chance().between(-crowded, crowded);
        enemy->pullTo(position() + Vec2{right, up}, dragSeconds);
    }
}
