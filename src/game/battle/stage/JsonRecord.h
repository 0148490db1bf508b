#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/storage/JsonRecord.h"
#include "game/battle/stage/WaveSchedule.h"
#include "game/core/Fight.h"

// An elite or boss that was alive.
struct SpawnedSpecEnemy {
    int EnemyId = 0, EnemyLevel = 1;
    float Hp = 0.0f;
    std::string FallingObjects;
    bool isEnd = false;
    JSON_FIELDS(EnemyId, EnemyLevel, Hp, FallingObjects, isEnd)
};

// Something on the ground that nobody had picked up yet.
struct LyingItem {
    int ItemId = 0, Count = 1;
    float X = 0.0f, Y = 0.0f;
    bool isFromElite = false;
    int Heap = 1;  // so many of them lie there
    JSON_FIELDS(ItemId, Count, X, Y, isFromElite, Heap)
};

// What a pickup or a lent pet has given the hero for this battle.
struct GivenAttribute {
    int gift = 0;  // a BattleGift
    int attribute = 0;
    float value = 0.0f;
    JSON_FIELDS(gift, attribute, value)
};

// A main stage that was left while it was running. Devices hold old ones, so the names of its fields stay as
// they are. Lists in texts are "key|value,key|value".
struct JsonRecord {
    int diff = -1, stage = 0, stageType = 0;
    int goldCount = 0, crystalCount = 0;
    int foundCount = 0;  // of what lies about on an errand
    int gameTime = 0;
    int adsCount = 0, adsCountTower = 0, refreashCount = 0, reBornCount = 0;
    int hp = 0, level = 1, exp = 0;
    std::vector<int> skills, passiveSkills;  // six each or more, 0 for none
    int kills = 0;                           // that count for his strength
    float lives = -1.0f;                     // that are left to him; old ones lack it
    std::vector<GivenAttribute> given;
    int dragonHp = 0, dragonOver = 0;
    int crystalLv = 1;
    int InvincibTimes = 0, ReviveAtkTimes = 0, totalKillEnemy = 0;
    bool isNearlyWon = false;  // who ends the stage is dead
    bool isLost = false;       // unless the player revives Kettle: he has not decided yet
    std::optional<std::string> dic_towerSkillTimes;
    std::optional<std::string> buildTowers;  // "ground|tower|health", see TowerCtrl::healthToKeep
    std::optional<std::string> typeDamage, towerDamage;
    std::vector<ToSpawnEnemy> toSpawnEnemy;
    std::vector<SpawnedSpecEnemy> spawnedSpecEnemy;
    std::vector<LyingItem> lyingItems;
    std::vector<int> skillUpgradeQuene, towerSkillUpgradeQuene;  // choices that were still to come
    std::vector<int> keptCards, keptPlans;                       // paid for, for the first of them
    int luck = 0;
    int lateRows = 0;  // see WaveSchedule
    JSON_FIELDS(diff, stage, stageType, goldCount, crystalCount, foundCount, gameTime, adsCount,
                adsCountTower, refreashCount, reBornCount, hp, level, exp, skills, passiveSkills, kills,
                lives, given, dragonHp, dragonOver, crystalLv, InvincibTimes, ReviveAtkTimes, totalKillEnemy,
                isNearlyWon, isLost, dic_towerSkillTimes, buildTowers, typeDamage, towerDamage, toSpawnEnemy,
                spawnedSpecEnemy, lyingItems, skillUpgradeQuene, towerSkillUpgradeQuene, keptCards, keptPlans,
                luck, lateRows)

    Fight fight() const {
        return diff >= 0        ? Fight::harder(stage, diff)
               : stageType == 1 ? Fight::badDay(stage)
                                : Fight::at(stage);
    }

    // None when there is none, or one that nobody can read, which is erased.
    static std::optional<JsonRecord> saved();
};
