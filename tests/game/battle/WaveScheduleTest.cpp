/*
 * Gives small stage tables to WaveSchedule and checks which groups of enemies come at which time.
 * The tests act as the clock: they call takeDue with rising times, and it adds the groups that are
 * due to a list which the caller keeps. The last test puts a table back in the middle of a stage.
 */
#include "game/battle/stage/WaveSchedule.h"
#include "game/configdb/stageTables.h"

#include <gtest/gtest.h>

namespace {
StageXTable row(int id, int time, int count, int duration, int end = 0) {
    StageXTable row;
    row.Id = id;
    row.Time = time;
    row.EnemyId = id;
    row.EnemyCount = count;
    row.Duration = duration;
    row.End = end;
    return row;
}

// Asks in every step until then.
std::vector<EnemyGroup> groupsUntil(WaveSchedule& waves, float end) {
    std::vector<EnemyGroup> all;
    for (int step = 0; static_cast<float>(step) * 0.02f < end; ++step)
        waves.takeDue(static_cast<float>(step) * 0.02f, all);
    return all;
}
}  // namespace

TEST(WaveSchedule, SpreadsRowsOverTheirDuration) {
    // In the third case 66 groups of 2 make 132, one more than the 131 asked for. With a factor of
    // 1.5 a count of 3 becomes 4.5 and comes as 5, while a count of 1 isn't raised.
    const struct {
        const char* why;
        int count, duration;
        float factor;
        std::size_t groups;
        int each, all;
    } cases[] = {
        {"at once", 10, 0, 1.0f, 1, 10, 10},
        {"one after the other", 10, 1, 1.0f, 10, 1, 10},
        {"too many for single ones: a few more may come", 131, 1, 1.0f, 66, 2, 132},
        {"a difficulty brings more", 3, 0, 1.5f, 1, 5, 5},
        {"but a single one stays alone", 1, 0, 1.5f, 1, 1, 1},
        {"a row without anybody", 0, 3, 1.0f, 0, 0, 0},
    };
    for (const auto& [why, count, duration, factor, groups, each, all] : cases) {
        WaveSchedule waves;
        waves.EnemyCountFactor = factor;
        waves.stageTable = {row(1, 0, count, duration)};
        const std::vector<EnemyGroup> came = groupsUntil(waves, 3.0f);
        EXPECT_EQ(came.size(), groups) << why;
        int sum = 0;
        for (const EnemyGroup& group : came) sum += group.count;
        EXPECT_EQ(sum, all) << why;
        if (!came.empty()) EXPECT_EQ(came.back().count, each) << why;
    }
}

TEST(WaveSchedule, TakesOneRowAStepAndEndsOnlyWithThoseWhoComeTogether) {
    WaveSchedule waves;
    // Rows 1 and 2 are both due at 0 but need a call each. Both carry the end mark, yet the first
    // group of row 1 must not have it, as its four come spread over two seconds. Row 2 comes whole
    // and has it at once.
    waves.stageTable = {row(1, 0, 4, 2, 1), row(2, 0, 1, 0, 1), row(3, 5, 1, 0)};
    std::vector<EnemyGroup> due;
    EXPECT_EQ(waves.takeDue(0.0f, due), 1);
    EXPECT_EQ(waves.takeDue(0.02f, due), 2);
    EXPECT_EQ(waves.takeDue(0.04f, due), 0);
    EXPECT_EQ(waves.curWaveId, 3);
    ASSERT_EQ(due.size(), 2u);
    EXPECT_FALSE(due[0].isEnd);
    EXPECT_TRUE(due[1].isEnd);
}

TEST(WaveSchedule, GoesOnWithRowsThatWereLate) {
    WaveSchedule waves;
    waves.stageTable = {row(1, 5, 1, 0), row(2, 5, 1, 0), row(3, 5, 1, 0), row(4, 9, 1, 0)};
    const std::vector<StageXTable> all = waves.stageTable;
    std::vector<EnemyGroup> due;
    waves.takeDue(5.0f, due);
    // One call at second 5 takes row 1 and leaves rows 2 and 3 late. The full table is then put
    // back, and goOnAt needs the number of late rows to keep them, so rows 2, 3 and 4 remain.
    const int late = waves.lateRows(5.0f);
    waves.stageTable = all;
    waves.goOnAt(5.0f, false, late);
    ASSERT_EQ(waves.stageTable.size(), 3u);
    EXPECT_EQ(waves.stageTable.front().Id, 2);
}
