#pragma once
#include <string>
#include <vector>

#include "engine/storage/JsonRecord.h"

struct StageXTable;

// Who comes all at once, and for whom, as StageXTable::Hugeflag has it. It is announced.
enum Rush {
    NoRush,
    Crowd,
    Raid,  // for Kettle, whoever else is near
    Chase  // for Wren, and faster than she walks
};

// Monsters that come together.
struct EnemyGroup {
    int enemyId = 0;
    int level = 1;
    int count = 1;
    std::string loot = {};  // drop groups with | between them
    bool isEnd = false;     // the stage is won once they are dead
    float hp = -1.0f;       // below 0: all of it
    bool isReload = false;  // back from a record
    int rush = NoRush;
};

// The rest of a row of the wave table whose monsters come one batch after the other.
struct ToSpawnEnemy {
    int EnemyId = 0, EnemyLevel = 1;
    int Total = 0, Spawned = 0, SpawnCount = 1;
    float NextSpwanTime = 0.0f, Interval = 0.0f;
    std::string FallingObjects;
    int rush = NoRush;
    JSON_FIELDS(EnemyId, EnemyLevel, Total, Spawned, SpawnCount, NextSpwanTime, Interval, FallingObjects,
                rush)
};

// Says who comes when, from a stage's wave table.
class WaveSchedule {
public:
    WaveSchedule();
    ~WaveSchedule();
    WaveSchedule& operator=(const WaveSchedule&);

    std::vector<StageXTable> stageTable;  // the rows that have not come yet, in their order
    std::vector<ToSpawnEnemy> SpawnEnemyList;
    int curWaveId = 1;
    float EnemyCountFactor = 1.0f;  // of all rows with more than one monster

    // Everybody who is due, from one row at the most; to be asked in every step. Answers with that row's id,
    // 0 for none.
    int takeDue(float now, std::vector<EnemyGroup>& due);
    int lateRows(
        float now) const;  // due by then and still to come: of several each waits for a step of its own
    // Leaves out what has come by then. Who ends the stage may not have come, although it was time.
    void goOnAt(float now, bool hasEndCome, int late = 0);
    void stop();  // nobody else comes

private:
    int takeRow(float now, std::vector<EnemyGroup>& due);

    float m_enemyNextTimes = 0.0f;  // no row before
};
