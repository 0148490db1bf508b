#pragma once
#include <optional>
#include <string>
#include <vector>

#include "game/battle/night/NightSchedule.h"

struct TMSpawnedEnemy {
    int EnemyId = 0, EnemyLevel = 1;
    float Hp = 0.0f;
    float posX = 0.0f, posY = 0.0f;
    JSON_FIELDS(EnemyId, EnemyLevel, Hp, posX, posY)
};

// A night that was left while it was running. Devices hold old ones, so the names of its fields stay as they
// are.
struct TMJsonRecord {
    int stage = 0;
    float gameTime = 0.0f;
    int adsCount = 0;  // always 0
    int adsCountTower = 0, refreashCount = 0, reBornCount = 0;
    int dragonHp = 0, dragonOver = 0;
    bool isLost = false;  // unless the player revives Kettle: he has not decided yet
    int crystalLv = 1;
    std::string dic_towerSkillTimes, buildTowers, towerDamage;
    std::vector<TMSpawnEnemy> toSpawnEnemy;
    std::vector<TMSpawnedEnemy> spawnedSpecEnemy;  // everybody who was there
    std::vector<int> waveEnemyCount;               // old ones lack it and what follows
    int waveKilledCnt = 0;
    std::vector<int> towerSkillUpgradeQuene;  // choices that were still to come
    std::vector<int> keptPlans;               // paid for, for the first of them
    int luck = 0;
    int ReviveAtkTimes = -1, totalKillEnemy = 0;
    JSON_FIELDS(stage, gameTime, adsCount, adsCountTower, refreashCount, reBornCount, dragonHp, dragonOver,
                isLost, crystalLv, dic_towerSkillTimes, buildTowers, towerDamage, toSpawnEnemy,
                spawnedSpecEnemy, waveEnemyCount, waveKilledCnt, towerSkillUpgradeQuene, keptPlans, luck,
                ReviveAtkTimes, totalKillEnemy)

    // None when there is none, or one that nobody can read, which is erased.
    static std::optional<TMJsonRecord> saved();
};
