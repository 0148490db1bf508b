/*
 * Draws a whole night in advance, as a list of monsters with their seconds, from the tables of the
 * stage and of the waves. For each wave drawWave picks monsters until their toughness reaches a
 * budget; place then spreads them over the wave's time and moves stageTime on to where the next
 * wave starts. CreateSpawnEnemy adds to the lists and to stageTime without emptying them, so it
 * wants a fresh schedule and a single call.
 */
#include "game/battle/night/NightSchedule.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/grades.h"

namespace {
// That a wave lasts longer for its boss; others pause as long at their end.
constexpr float bossSeconds = 5.0f;
constexpr float warningSeconds = 5.0f;

int bossOf(const TMStageTable& stage, int wave) {
    switch (wave) {
        case 5:
            return stage.Boss5;
        case 10:
            return stage.Boss10;
        case 15:
            return stage.Boss15;
        case 20:
            return stage.Boss20;
    }
    return 0;
}

// What a common monster adds to its wave; elites and bosses come on top.
float weightOf(int enemyId, int level, const TMStageTable& stage) {
    const EnemyTable* const enemy = ExcelDB::Instance().EnemyTable(enemyId);
    const EnemyLevelTable* const row = ExcelDB::Instance().EnemyLevelTable(level);
    if (!enemy || enemy->Grade != grades::common) return 0.0f;
    // A level without a row counts as Hp 1, so its monsters still weigh something and the wave can
    // fill.
    return (row ? row->Hp : 1.0f) * static_cast<float>(stage.LevelEnemyHp) * enemy->HpEdit;
}
}  // namespace

int NightSchedule::GetWaveParam(const TMStageTable& stage, int wave) {
    using T = TMStageTable;
    static constexpr int T::* groups[waves]{&T::Wave1,  &T::Wave2,  &T::Wave3,  &T::Wave4,  &T::Wave5,
                                            &T::Wave6,  &T::Wave7,  &T::Wave8,  &T::Wave9,  &T::Wave10,
                                            &T::Wave11, &T::Wave12, &T::Wave13, &T::Wave14, &T::Wave15,
                                            &T::Wave16, &T::Wave17, &T::Wave18, &T::Wave19, &T::Wave20};
    return wave >= 1 && wave <= waves ? stage.*groups[wave - 1] : 0;
}

void NightSchedule::CreateSpawnEnemy(const TMStageTable& stage, Random& chance) {
    for (int wave = 1; wave <= waves; ++wave) {
        // Noted even for a wave without a row, which takes no time: starts has to stay ascending
        // for the search in waveAt.
        starts[static_cast<std::size_t>(wave - 1)] = stageTime;
        const TMWaveTable* const row = ExcelDB::Instance().TMWaveTable(wave);
        if (!row) continue;
        const std::vector<int> enemies = drawWave(stage, wave, chance);
        waveEnemyCount.push_back(static_cast<int>(enemies.size()));
        place(enemies, *row, bossOf(stage, wave) > 0);
    }
    auto& lastShow = PoolMng::Instance().EnemyLastShow;
    lastShow.clear();
    // The list runs by time, so a later monster with the same image overwrites an earlier one.
    // What stays is the second of its last coming, rounded up.
    for (const TMSpawnEnemy& coming : SpawnEnemyList) {
        if (const EnemyTable* const enemy = ExcelDB::Instance().EnemyTable(coming.EnemyId))
            lastShow[enemy->Image] = roundUp(coming.SpwanTime);
    }
}

std::vector<int> NightSchedule::drawWave(const TMStageTable& stage, int wave, Random& chance) {
    const TMWaveTable& row = *ExcelDB::Instance().TMWaveTable(wave);
    // LevelEnemyHp is in the budget and in each weight alike, so a stage with tougher monsters
    // does not get more of them for it.
    const float budget = chance.between(0.8f, 1.2f) * (row.DPScheck * static_cast<float>(row.Time) *
                                                       static_cast<float>(stage.LevelEnemyHp));
    const int group = GetWaveParam(stage, wave);
    std::vector<int> enemies;
    if (const int leader = bossOf(stage, wave); leader > 0) enemies.push_back(leader);
    float sum = 0.0f;
    // One is drawn even for a budget of 0, so place never divides by zero. With a budget of 1000
    // and monsters of 300 the sums are 300, 600, 900 and 1200: four come. The draw must also
    // precede isEndless, which reads groupList but does not fill it.
    do {
        enemies.push_back(GetEnemyIdFromGroup(group, chance));
        sum += weightOf(enemies.back(), row.EnemyLevel, stage);
    } while (sum < budget && !isEndless(group));
    return enemies;
}

// Nobody in it would ever fill a wave.
bool NightSchedule::isEndless(int groupId) const {
    const std::vector<EnemyIdWeight>* const group = groupList.find(groupId);
    // A weight of 0 is never drawn from a larger group, but a group of one is taken without a look
    // at its weight. Hence the two cases at the end of the test.
    const bool hasCrowd = group && std::ranges::any_of(*group, [&](const EnemyIdWeight& one) {
                              const EnemyTable* const enemy = ExcelDB::Instance().EnemyTable(one.enemyId);
                              return enemy && enemy->Grade == grades::common && enemy->HpEdit > 0.0f &&
                                     (one.weight > 0 || group->size() == 1);
                          });
    if (!hasCrowd) Log::errorOnce("group " + std::to_string(groupId) + " has nobody who fills a wave");
    return !hasCrowd;
}

void NightSchedule::place(const std::vector<int>& enemies, const TMWaveTable& row, bool hasBoss) {
    const float length = static_cast<float>(row.Time) + (hasBoss ? bossSeconds : 0.0f);
    // The last five seconds of a wave stay free. Time 65 without a boss leaves 60, so 30 monsters
    // come every 2 seconds, the last at 58. With a boss the wave lasts 70, and 65 are shared out.
    const float pause = (length - bossSeconds) / static_cast<float>(enemies.size());
    for (std::size_t i = 0; i < enemies.size(); ++i) {
        const float second = pause * static_cast<float>(i) + stageTime;
        SpawnEnemyList.push_back({enemies[i], row.EnemyLevel, second});
        const EnemyTable* const enemy = ExcelDB::Instance().EnemyTable(enemies[i]);
        if (enemy && enemy->Grade == grades::boss) m_BossTime.push_back(roundDown(second - warningSeconds));
    }
    stageTime += length;
}

int NightSchedule::waveAt(float second) const {
    // The index of the first start after this second is the number of waves begun. With starts at
    // 0, 60 and 120, second 60 finds 120 at index 2: wave 2.
    return static_cast<int>(std::ranges::upper_bound(starts, std::max(second, 0.0f)) - starts.begin());
}

// ---- groups ----

void NightSchedule::readGroups() {
    for (const TMEnemyTable& row : ExcelDB::Instance().TMEnemyTable()) {
        std::vector<EnemyIdWeight>& group = groupList[row.GroupId];
        // Sums run on through the group: weights 5, 3 and 2 get 5, 8 and 10.
        group.push_back({row.EnemyId, row.Weight, row.Weight + (group.empty() ? 0 : group.back().weightSum)});
    }
}

int NightSchedule::GetEnemyIdFromGroup(int groupId, Random& chance) {
    if (groupList.empty()) readGroups();
    const std::vector<EnemyIdWeight>* const group = groupList.find(groupId);
    if (!group) {
        Log::errorOnce("groupId " + std::to_string(groupId) + " not exist!");
        return 0;
    }
    if (group->size() == 1) return group->front().enemyId;
    const int drawn = chance.below(group->back().weightSum);
    // The first sum above the draw wins, so each monster owns as many numbers as its weight. With
    // sums 5, 8 and 10, a draw of 5 passes the first and takes the second.
    const auto found =
        std::ranges::find_if(*group, [drawn](const EnemyIdWeight& one) { return drawn < one.weightSum; });
    if (found != group->end()) return found->enemyId;
    Log::errorOnce("can not get enemyId!");
    return 0;
}
