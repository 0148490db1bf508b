#pragma once
#include <array>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Random.h"
#include "engine/storage/JsonRecord.h"
#include "game/configdb/towerModeTables.h"

// One monster that is still to come.
struct TMSpawnEnemy {
    int EnemyId = 0, EnemyLevel = 1;
    float SpwanTime = 0.0f;  // second of the battle
    JSON_FIELDS(EnemyId, EnemyLevel, SpwanTime)
};

// Who comes when in a night: twenty waves, one after the other, each drawn from a group of monsters until it
// is as tough as it should be. Every fifth may open with a boss.
class NightSchedule {
public:
    static constexpr int waves = 20;

    std::vector<TMSpawnEnemy> SpawnEnemyList;  // in the order in which they come
    std::vector<int> waveEnemyCount;           // by wave
    std::vector<int> m_BossTime;               // seconds at which bosses are announced
    float stageTime = 0.0f;                    // seconds of all waves

    void CreateSpawnEnemy(const TMStageTable& stage, Random& chance);
    int waveAt(float second) const;  // 1 to 20

    static int GetWaveParam(const TMStageTable& stage, int wave);  // its group; 0: there is no such wave
    int GetEnemyIdFromGroup(int groupId, Random& chance);

private:
    struct EnemyIdWeight {
        int enemyId, weight;
        int weightSum;  // with all before it
    };

    std::vector<int> drawWave(const TMStageTable& stage, int wave, Random& chance);
    void place(const std::vector<int>& enemies, const TMWaveTable& row, bool hasBoss);
    void readGroups();
    bool isEndless(int groupId) const;

    OrderedMap<int, std::vector<EnemyIdWeight>> groupList;
    std::array<float, waves> starts{};
};
