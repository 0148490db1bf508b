#pragma once
#include "engine/object/Object.h"

class Animator;

// Notices the hero, runs after her and shakes its fist. It hurts nobody.
class MonsterController : public Component {
public:
    FIELDS(moveSpeed, attackRange, detectionRange, attackCooldown)

    enum class MonsterState { Idle, Walk, Attack, Hit, Skill, Die };
    MonsterState state() const { return currentState; }
    void ChangeState(MonsterState next);
    void OnHit() { ChangeState(MonsterState::Hit); }
    void CastSkill() { ChangeState(MonsterState::Skill); }

private:
    void onCreated() override;
    void onStarted() override { ChangeState(MonsterState::Idle); }
    void onFrame(float seconds) override;
    void attack();

    float moveSpeed = 3.0f;  // units a second
    float attackRange = 2.0f, detectionRange = 10.0f;
    float attackCooldown = 2.0f;   // seconds
    double lastAttackTime = -1e9;  // in seconds of the world
    MonsterState currentState = MonsterState::Idle;
    Animator* animator = nullptr;
};
