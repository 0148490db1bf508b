/*
 * Steers a monster straight at the hero's present position on each physics step.
 */
#include "game/battle/adventure/AdventureEnemyCtrl.h"

#include "engine/physics/Body.h"
#include "game/battle/hero/playerCtrl.h"

COMPONENT(AdventureEnemyCtrl);

void AdventureEnemyCtrl::onCreated() {
    creatureCtrl::onCreated();
    // Set after the base has run, so that these values stand.
    offset = {0.0f, 0.4f};
    curHp = maxHp = 100.0f;
}

void AdventureEnemyCtrl::onPhysicsStep(float) {
    const playerCtrl* const hero = playerCtrl::Instance;
    // With no living hero the way is zero and it stops.
    const Vec2 way = hero && !hero->IsDead ? hero->position() - position() : Vec2{};
    mRig->setVelocity(way.normalised() * moveSpeed);
}
