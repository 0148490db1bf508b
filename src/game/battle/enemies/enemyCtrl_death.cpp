#include "engine/animation/Animator.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/core/PoolMng.h"

void enemyCtrl::dispear() {
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) battle->EnemyDie(*this);
    DieAction();
}

void enemyCtrl::DieAction() { SetAnimatorState(EnemyAnimatorState::Death); }
void enemyCtrl::OnAnimatorDeadEnd() { creatureCtrl::dispear(); }

void enemyCtrl::SetAnimatorState(EnemyAnimatorState state) {
    if (m_State == EnemyAnimatorState::Death || m_State == state) return;
    m_State = state;
    if (animator) animator->setInt("State", static_cast<int>(state));
}
