/*
 * Checks the stages, the road that links them, the waves of each battle, and the tables of the
 * guide, the level rewards and the tower mode. checkStages first checks StageTable as a whole,
 * then follows the road through the Ids up to 9999. After that it goes through the written rows,
 * finds the wave table of each stage by its Id and checks it against the LevelDuration of that
 * stage.
 */
#include <fmt/format.h>

#include <cmath>

#include "game/configdb/waveTables.h"
#include "game/core/names/road.h"
#include "pack/tables/checks.h"

namespace {
using road::lastStage;

// road holds only the stages that are to be linked, while stages is the whole table, in which Next
// is looked up.
void checkRoad(const Rows& road, const WrittenTable& stages) {
    const auto number = [&](const Rows::Row& row, const char* column) { return road.whole(row, column); };
    // If stage 5 has Order 5 and Next 6, then row 6 must have Before 5 and Order 6. As Order grows
    // by one with each step, the road can't run in a circle.
    const auto leadsOn = [&](const Rows::Row& row) {
        const Rows::Row* const next = stages.find(road.cell(row, "Next").text);
        // Only the end of the road may lead nowhere: its Next is 0 and its Order is the number of
        // rows. On a road of 60 stages that is Order 60, so a stage that is left aside shows up as
        // a wrong count.
        if (!next) return number(row, "Next") == 0 && number(row, "Order") == road.size();
        return number(*next, "Before") == number(row, "Id") &&
               number(*next, "Order") == number(row, "Order") + 1;
    };
    road.each("Next, and Before and Order there, do not lead on along the road", leadsOn);
    // Anchors the count: without a first stage of Order 1, the steps would agree only with each
    // other.
    road.where("Id", is(1)).column("Order", is(1)).column("Before", is(0));
    // Their names show the main stage before them: "57-1" by Before, "59-2" by Next.
    road.where("Id", above(lastStage))
        .each("neither Before nor Next is a main stage", [&](const Rows::Row& row) {
            // Next is 0 at the end of the road, which is below lastStage but no stage, so it has
            // to be ruled out first.
            return number(row, "Before") <= lastStage ||
                   (number(row, "Next") > 0 && number(row, "Next") <= lastStage);
        });
}

void checkStageTable(const Rows& stages) {
    // 901 to 918 lie on the road as well; 10001 to 10004 are beyond the 9999 where checkStages
    // cuts it off.
    stages.exactly("Id", {{1, lastStage}, {901, 918}, {10001, 10004}})
        .column("Map", atLeast(1))
        .column("MadRule", between(0, 6))
        .column("PetId", noneOr(idIn("PetTable")))
        .column("ShowBoss", idIn("EnemyTable", "Grade", is(3)))
        .column("ShowBossColor", between(1, 3))
        .column("EnemyResistance", listOf({between(64, 69), anyNumber()}, 0, 6))
        .column("TowerGroud", listOf({anyNumber(), anyNumber()}, 1, 10))
        .column("Items", listOf({is(1), idIn("ItemTable"), above(0)}, 0, 9))
        .column("DrawReward", above(0))
        .column("GoldReward", between(0.001, 413))  // the largest offer of gold must fit into 32 bits
        .columns({"LevelDuration", "LevelEnemyHp", "LevelEnemyAtk"}, atLeast(1))
        .columns({"Reward1", "Reward2", "Reward3"}, rewards(1, 3))
        .columns({"ChallengeReward1", "ChallengeReward2", "ChallengeReward3"},
                 listOf({is(9), idIn("ChallengeAttrTable"), atLeast(1)}, 0, 1));
    // Turning the pages of the packs ends at the first stage without one.
    stages.where("Id", between(1, 4)).column("IapId", is(0));
    // Type 3 has no Ids of its own in checkOffers, so the link from the stage is what ties these
    // offers down.
    stages.where("Id", between(5, lastStage)).column("IapId", idIn("IapTable", "Type", is(3)));
}

// A battle waits for the next row, and ends with its boss. Whoever comes later joins him, all at once.
void checkWaves(const Rows& waves, const Cell& length) {
    // A Duration of 0 passes at once. Otherwise, in a stage of 300 seconds, a row at Time 280 may
    // last 20 but not 21.
    const auto isOver = [&](const Rows::Row& row) {
        const int lasts = waves.whole(row, "Duration");
        return lasts == 0 || waves.whole(row, "Time") + lasts <= length.number;
    };
    // Rows may share a Time, but none may start before the one above it.
    waves.countsUp("Id")
        .neverFalls("Time")
        .column("EnemyId", idIn("EnemyTable"))
        .column("EnemyLevel", idIn("EnemyLevelTable"))
        .column("EnemyCount", atLeast(1))
        .column("Loot", noneOr(each('|', valueOf("DropTable", "LootId"))))
        .column("End", oneOf({0, 1}))
        .column("Hugeflag", oneOf({0, 1, 2, 3}))  // see Rush
        .each("is not over when the stage ends", isOver);
    // There is one boss row, and it starts exactly when the stage ends. Rows below it can't start
    // earlier, and with a Duration above 0 they would fail isOver.
    waves.where("End", is(1))
        .number(1)
        .column("Duration", is(0))
        .column("Time", is(length.number))
        .column("EnemyId", idIn("EnemyTable", "Grade", is(3)));
}

void checkTowerMode(Rules& rules) {
    const Rows stages = rules.table("TMStageTable");
    // MianLevelLock refers to the Order of a stage on the road and not to its Id.
    stages.countsUp("Id")
        .column("MianLevelLock", valueOf("StageTable", "Order"))
        .column("EnemyResistance", listOf({between(64, 69), anyNumber()}, 0, 6))
        .columns({"LevelEnemyHp", "LevelEnemyAtk", "EliteHp", "BossHp"}, above(0))
        .columns({"Boss5", "Boss10", "Boss15", "Boss20"}, noneOr(idIn("EnemyTable", "Grade", is(3))))
        .column("Reward1", rewards(1, 9))
        .column("Reward2", rewards(0, 9));
    // The columns Wave1 to Wave20 match the 20 rows of TMWaveTable below; the two numbers have to
    // change together.
    for (int wave = 1; wave <= 20; ++wave)
        stages.column(fmt::format("Wave{}", wave), valueOf("TMEnemyTable", "GroupId"));
    rules.table("TMWaveTable").exactly("Id", {{1, 20}}).column("EnemyLevel", idIn("EnemyLevelTable"));
    // Only common ones count towards the size of a wave, so without them it would grow for ever.
    rules.table("TMEnemyTable")
        .column("EnemyId", idIn("EnemyTable"))
        .forEach("GroupId", [](const Rows& group) {
            // A common enemy with Weight 0 doesn't count, so each group needs one of Grade 0 or 1
            // that has a weight.
            group.where("Weight", above(0))
                .where("EnemyId", idIn("EnemyTable", "Grade", between(0, 1)))
                .number(1, many);
        });
}
}  // namespace

void checkStages(Rules& rules) {
    const Rows stages = rules.table("StageTable");
    const WrittenTable& written = rules.content.table("StageTable");
    checkStageTable(stages);
    checkRoad(stages.where("Id", between(1, 9999)), written);
    // Stages beyond the road need their waves too, so this runs over the whole table.
    for (const Rows::Row& stage : written.rows)
        checkWaves(rules.table(waveTableOf(stages.whole(stage, "Id"))), stages.cell(stage, "LevelDuration"));

    const Rows guide = rules.table("GuideWaveTable");
    guide.exactly("Wave", {{1, 7}})
        .column("EnemyId", idIn("EnemyTable"))
        .column("EnemyLevel", idIn("EnemyLevelTable"));
    // Rows without a Duration are left out, since the remainder below would divide by 0.
    guide.where("Duration", above(0))
        .each("EnemyCount can't be parted into steps of 0.2 s", [&](const Rows::Row& row) {
            // A second has 5 steps. A Duration of 4 makes 20 steps, so an EnemyCount of 40 comes
            // to 2 in each, while 30 fails.
            return guide.whole(row, "EnemyCount") % (5 * guide.whole(row, "Duration")) == 0;
        });
    rules.table("LevelRewardTable")
        .countsUp("Id")
        .number(1, 20)
        .rises("Level")
        .columns({"FreeReward", "Reward1", "Reward2"}, items(1, 1));
    checkTowerMode(rules);
}
