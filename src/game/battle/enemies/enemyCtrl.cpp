#include "game/battle/enemies/enemyCtrl.h"

#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/sides.h"
#include "game/configdb/ExcelDB.h"

COMPONENT(enemyCtrl);

void enemyCtrl::onCreated() {
    m_InitScaleXMinus = object().scale().x < 0.0f;
    animator = object().findInChildren<Animator>(true);
    InsId = object().id();
    creatureCtrl::onCreated();
}

void enemyCtrl::onEnabled() {
    creatureCtrl::onEnabled();
    m_State = EnemyAnimatorState::None;
    SetAnimatorState(EnemyAnimatorState::Run);
}

void enemyCtrl::init(bool isInTeam1, int enemyId, int enemyLevel, const std::string& dropObjects, bool isEnd,
                     Object* pvpTarget, int, int) {
    const EnemyTable* const row = ExcelDB::Instance().EnemyTable(enemyId);
    if (!row) return;
    inTeam1 = isInTeam1;
    m_EnemyId = enemyId;
    m_EnemyLevel = enemyLevel;
    m_DropObjects = dropObjects;
    m_IsEnd = isEnd;
    m_Target = pvpTarget;
    m_EnemyGrade = row->Grade;
    m_Vision = row->Vision;
    moveSpeed = row->MoveSpeed;
    offset = {0.0f, row->Height};
    object().setLayer(Layers::number(layers::creatures(isInTeam1)));
    object().setScale({m_InitScaleXMinus ? -row->Scale : row->Scale, row->Scale});
    hero = playerCtrl::Instance;
    maxHp = originMaxHp = 100.0f;
    curHp = estimateHp = maxHp;
    velocity = {};
    m_PathPoints.clear();
    checkTarget();
}
