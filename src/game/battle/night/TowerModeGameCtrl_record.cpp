/*
 * Turns a night in progress into one record and builds the night up again from it. writeGameData
 * copies clock, luck, choices, dragon, towers, remaining spawns and living enemies into
 * lastRecord, writes that out and hands the result to CacheUserData. LoadGame goes the other way,
 * into a battle whose dragon and schedule already exist. recordOfThisNight lets through only a
 * record of the stage being played.
 */
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/night/TMJsonRecord.h"
#include "game/battle/night/TowerModeGameCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/player/CacheUserData.h"

std::optional<TMJsonRecord> TowerModeGameCtrl::recordOfThisNight() const {
    const std::optional<TMJsonRecord> record = TMJsonRecord::saved();
    return record && record->stage == stage() ? record : std::nullopt;
}

void TowerModeGameCtrl::ClearGameData() {
    BaseGameCtrl::ClearGameData();
    CacheUserData::UpdateTMGameData("");
}

void TowerModeGameCtrl::writeGameData() {
    // Since the same object is filled again and again, a field that is not assigned below keeps
    // its value from the write before.
    TMJsonRecord& now = lastRecord;  // whose texts and lists lend their memory
    now.stage = stage();
    now.gameTime = gameTime;
    now.luck = luck;
    now.adsCountTower = choices.adsCountTower;
    now.refreashCount = choices.refreshCount;
    now.reBornCount = m_RebornCount;
    // Either sign is enough, so a write between the dragon's death and the change of phase counts
    // as lost, too.
    now.isLost = phase == Phase::Lost || dragon->IsDead;
    now.dragonHp = roundHalfEven(dragon->curHp);
    now.dragonOver = roundHalfEven(dragon->curAtkOver);
    now.ReviveAtkTimes = dragon->ReviveAtkTimes;
    now.totalKillEnemy = dragon->TotalKillEnemy;
    now.crystalLv = m_CrystalLv;
    writePairs(side().dic_towerSkillTimes, now.dic_towerSkillTimes);
    writeTowers(now.buildTowers);
    writePairs(statistics.towerDamage, now.towerDamage);
    now.toSpawnEnemy = schedule.SpawnEnemyList;
    now.waveEnemyCount = schedule.waveEnemyCount;
    now.waveKilledCnt = m_WaveKilledCnt;
    // The loop only appends; uncleared, the enemies of the last write would come back as well.
    now.spawnedSpecEnemy.clear();
    for (const Object* object : enemys->children()) {
        const enemyCtrl* const enemy = object->find<enemyCtrl>();
        if (!enemy || enemy->IsDead) continue;
        const Vec2 place = enemy->position();
        now.spawnedSpecEnemy.push_back(
            {enemy->m_EnemyId, enemy->m_EnemyLevel, enemy->curHp, place.x, place.y});
    }
    now.towerSkillUpgradeQuene = choices.left(true);
    now.keptPlans = choices.keptPlans;
    writeRecord(now, writtenRecord);
    CacheUserData::UpdateTMGameData(writtenRecord);
}

void TowerModeGameCtrl::LoadGame(const TMJsonRecord& record) {
    gameTime = std::max(record.gameTime, 0.0f);
    // The erasing of boss times below compares with this, so it has to be set first.
    gameTimeInt = roundDown(gameTime);
    choices.adsCountTower = record.adsCountTower;
    choices.refreshCount = record.refreashCount;
    m_RebornCount = record.reBornCount;
    m_CrystalLv = std::max(record.crystalLv, 1);
    statistics.ReloadTowerDamage(record.towerDamage);
    // With 0 health and no defeat recorded, the dragon keeps the health he has. A lost night
    // passes even 0 on.
    if (record.dragonHp > 0 || record.isLost) dragon->goOnWith(record.dragonHp);
    dragon->curAtkOver = static_cast<float>(record.dragonOver);
    // 0 is a count like others; a negative one leaves the dragon's own.
    if (record.ReviveAtkTimes >= 0) dragon->ReviveAtkTimes = record.ReviveAtkTimes;
    dragon->TotalKillEnemy = record.totalKillEnemy;
    dragon->showBars(true);
    ReloadTowers(record.dic_towerSkillTimes, record.buildTowers);
    for (const TMSpawnedEnemy& enemy : record.spawnedSpecEnemy)
        MakeOneEnemy({enemy.posX, enemy.posY}, enemy.EnemyId, enemy.EnemyLevel, enemy.Hp);
    // An empty list is taken over, too: nobody is left to come. Empty wave counts, however, leave
    // those of the schedule in place.
    schedule.SpawnEnemyList = record.toSpawnEnemy;
    if (!record.waveEnemyCount.empty()) schedule.waveEnemyCount = record.waveEnemyCount;
    m_WaveKilledCnt = record.waveKilledCnt;
    // At a gameTime of 75.8 the boss of second 60 is dropped, while those of 75 and 90 still come.
    std::erase_if(schedule.m_BossTime, [this](int second) { return second < gameTimeInt; });
    choices.keptPlans = record.keptPlans;
    choices.chooseLater({}, record.towerSkillUpgradeQuene);
    keepLuck(record.luck);
    if (record.isLost) dragon->die();  // once more, and the player is asked once more
}
