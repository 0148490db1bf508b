#include "engine/physics/Body.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/playerCtrl.h"

void enemyCtrl::checkTarget() {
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

Vec2 enemyCtrl::GetTargetPosition() const {
    if (m_Target) return m_Target->position();
    return m_PathPoints.empty() ? Vec2{} : m_PathPoints.front();
}

void enemyCtrl::onPhysicsStep(float) {
    if (m_EnemyId <= 0 || !BaseGameCtrl::isPlaying || IsDead) return;
    checkTarget();
    FacePosition(GetTargetPosition().x, false);
    walk(moveSpeed);
}

void enemyCtrl::walk(float speed) {
    const Vec2 wanted = (GetTargetPosition() - position()).normalised() * speed;
    if (wanted != velocity) mRig->setVelocity(wanted);
    velocity = wanted;
    if (!m_Target && !m_PathPoints.empty() && (m_PathPoints.front() - position()).squaredLength() < 9.0f) {
        m_PathPoints.erase(m_PathPoints.begin());
    }
}

void enemyCtrl::FacePosition(float x, bool mustDo) {
    if (!mustDo && (moveSpeed <= 0.0f || std::abs(lastFaceX - x) <= 0.2f)) return;
    lastFaceX = x;
    const Vec2 scale = object().scale();
    const bool isRight = position().x < x;
    object().setScale({std::abs(scale.x) * (isRight == m_InitScaleXMinus ? 1.0f : -1.0f), scale.y});
}

bool enemyCtrl::IsFacingLeft() const { return (object().scale().x < 0.0f) == m_InitScaleXMinus; }
void enemyCtrl::ChangeTarget(Object&) {}
void enemyCtrl::TargetDie(Object&) {}
void enemyCtrl::SetStop(float) {}
void enemyCtrl::ResetAttack() {}
void enemyCtrl::onCollisionEnter(Collider&) {}
void enemyCtrl::SkillActCheck() {}
