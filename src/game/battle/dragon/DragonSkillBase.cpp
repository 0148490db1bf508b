/*
 * Gives each skill of the dragon its table rows and its rhythm: init must come before the first
 * step, which then calls act whenever the wait is over.
 */
#include "game/battle/dragon/DragonSkillBase.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/layers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/player/SettingMng.h"

void DragonSkillBase::onCreated() { ctrl = find<DragonCtrl>(); }

void DragonSkillBase::init(int skillId, int ofUser) {
    uid = ofUser;
    infoTable = ExcelDB::Instance().DragonSkillInfoTable(skillId);
    table = ExcelDB::Instance().DragonSkillTable(skillId, SettingMng::Get(infoTable->LevelSet, uid));
    cd = table->Cd;
}

void DragonSkillBase::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying() || ctrl->IsDead) return;
    if (cd > 0.0f) cd -= seconds;
    // Adding keeps the overrun, so casts do not drift. After a failed act cd stays at or below 0.
    if (cd <= 0.0f && act()) cd += table->Cd;
}

Name DragonSkillBase::enemyLayerName() const { return layers::targets(ctrl->inTeam1); }
