/*
 * Hands out the monsters of a stage as time passes. takeDue first lets takeRow remove one due row
 * from stageTable; a row with a Duration gives its first batch at once and leaves the rest in
 * SpawnEnemyList, which takeDue then serves step by step. goOnAt brings a full table to the point
 * where a battle had stopped.
 */
#include "game/battle/stage/WaveSchedule.h"

#include <algorithm>

#include "engine/base/numbers.h"
#include "game/configdb/stageTables.h"

namespace {
constexpr float shortestInterval = 0.02f;  // seconds between two batches

auto isDueAt(float now) {
    return [now](const StageXTable& row) { return static_cast<float>(row.Time) <= now; };
}

// Every batch is a full one, so the last may bring a few more than the row says.
ToSpawnEnemy spread(const StageXTable& row, int count, float now) {
    const float duration = static_cast<float>(row.Duration), total = static_cast<float>(count);
    // 100 monsters in 1 second would need 0.01 between them; the limit makes it 0.02, so 50
    // batches of 2 come. takeRow calls this with a count and a Duration above 0, so nothing is
    // divided by 0.
    const float interval = std::max(duration / total, shortestInterval);
    const int batch = std::max(cutToZero(total / (duration / interval)), 1);
    return {row.EnemyId,    row.EnemyLevel, count,    batch,       batch,
            now + interval, interval,       row.Loot, row.Hugeflag};
}
}  // namespace

WaveSchedule::WaveSchedule() = default;
WaveSchedule::~WaveSchedule() = default;
WaveSchedule& WaveSchedule::operator=(const WaveSchedule&) = default;

int WaveSchedule::takeDue(float now, std::vector<EnemyGroup>& due) {
    const int taken = takeRow(now, due);
    // Backwards, so that erasing a row doesn't shift those still to be visited.
    for (std::size_t i = SpawnEnemyList.size(); i-- > 0;) {
        ToSpawnEnemy& row = SpawnEnemyList[i];
        if (now < row.NextSpwanTime) continue;
        due.push_back({.enemyId = row.EnemyId,
                       .level = row.EnemyLevel,
                       .count = row.SpawnCount,
                       .loot = row.FallingObjects,
                       .rush = row.rush});
        // Counted from the planned time and not from now: after a long step the missed batches
        // follow, one in each step.
        row.NextSpwanTime += row.Interval;
        row.Spawned += row.SpawnCount;
        if (row.Spawned >= row.Total)
            SpawnEnemyList.erase(SpawnEnemyList.begin() + static_cast<std::ptrdiff_t>(i));
    }
    return taken;
}

int WaveSchedule::takeRow(float now, std::vector<EnemyGroup>& due) {
    if (now < m_enemyNextTimes) return 0;
    const auto first = std::find_if(stageTable.begin(), stageTable.end(), isDueAt(now));
    if (first == stageTable.end()) return 0;
    // A copy, because the next line erases the row.
    const StageXTable row = *first;
    const auto next = stageTable.erase(first);
    if (next != stageTable.end() && next->Id == row.Id + 1) {
        m_enemyNextTimes = static_cast<float>(next->Time);
        curWaveId = next->Id;
    }
    // With a factor of 1.5, three monsters become 5, while a single one, such as a boss, stays
    // single.
    const int count =
        row.EnemyCount < 2 ? row.EnemyCount : roundUp(EnemyCountFactor * static_cast<float>(row.EnemyCount));
    // The row is used up and its id answered, though nobody comes.
    if (count < 1) return row.Id;
    due.push_back({.enemyId = row.EnemyId,
                   .level = row.EnemyLevel,
                   .count = count,
                   .loot = row.Loot,
                   .rush = row.Hugeflag});
    if (row.Duration <= 0) {
        due.back().isEnd = row.End > 0;
    } else {
        SpawnEnemyList.push_back(spread(row, count, now));
        due.back().count = SpawnEnemyList.back().SpawnCount;
    }
    return row.Id;
}

void WaveSchedule::stop() {
    stageTable.clear();
    SpawnEnemyList.clear();
}

int WaveSchedule::lateRows(float now) const {
    return static_cast<int>(std::ranges::count_if(stageTable, isDueAt(now)));
}

void WaveSchedule::goOnAt(float now, bool hasEndCome, int late) {
    // Due rows less the late ones are those that had come: with 5 due and 2 late, the first 3 go.
    int come = lateRows(now) - late;
    std::erase_if(stageTable, [&](const StageXTable& row) {
        // The order of the tests matters: a row that ends the stage and is kept doesn't use up one
        // of the rows to drop.
        return isDueAt(now)(row) && (hasEndCome || row.End <= 0) && come-- > 0;
    });
    if (stageTable.empty()) return;
    curWaveId = stageTable.front().Id;
    m_enemyNextTimes = static_cast<float>(stageTable.front().Time);
}
