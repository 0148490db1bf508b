/*
 * Moves a monster through its states by its distance to the hero: idle until she is within
 * detectionRange, walking until within attackRange, then attacking until she leaves that again.
 * Hit and Skill are entered from outside and fall back to Idle when their clip ends. Die has no
 * way out in onFrame.
 */
#include "game/battle/adventure/MonsterController.h"

#include "engine/animation/Animator.h"
#include "engine/object/World.h"
#include "game/battle/hero/playerCtrl.h"

COMPONENT(MonsterController);

namespace {
// Of what ends with its clip.
Name clipOf(MonsterController::MonsterState state) {
    if (state == MonsterController::MonsterState::Hit) return "Hit";
    return state == MonsterController::MonsterState::Skill ? "Skill" : Name();
}
}  // namespace

void MonsterController::onCreated() { animator = find<Animator>(); }

void MonsterController::ChangeState(MonsterState next) {
    currentState = next;
    animator->setInt("State", static_cast<int>(next));
    // Played at once by name, because onFrame takes any other animator state as the end of the
    // clip.
    if (const Name clip = clipOf(next); clip != Name()) animator->play(clip);
}

void MonsterController::onFrame(float seconds) {
    const playerCtrl* const player = playerCtrl::Instance;
    if (!player) return;
    const Vec2 way = player->position() - position();
    switch (currentState) {
        case MonsterState::Idle:
            if (way.length() < detectionRange) ChangeState(MonsterState::Walk);
            return;
        case MonsterState::Walk:
            setPosition(position() + way.normalised() * (moveSpeed * seconds));
            // The distance was measured before this frame's movement, so the attack may begin a
            // frame after the range is reached.
            if (way.length() < attackRange) ChangeState(MonsterState::Attack);
            return;
        case MonsterState::Attack:
            attack();
            if (way.length() > attackRange) ChangeState(MonsterState::Walk);
            return;
        case MonsterState::Hit:
        case MonsterState::Skill:
            if (animator->state() != clipOf(currentState)) ChangeState(MonsterState::Idle);
            return;
        case MonsterState::Die:
            return;
    }
}

void MonsterController::attack() {
    const double now = World::current().seconds();
    // The field begins far in the past, so the first attack need not wait.
    if (now - lastAttackTime < attackCooldown) return;
    lastAttackTime = now;
    animator->trigger("Attack");
}
