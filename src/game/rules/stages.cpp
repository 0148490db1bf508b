/*
 * Answers where the player stands on the road of stages: which one comes next, what resists there,
 * who ends it and what it is called. Nothing is kept here. Progress is read from the settings on
 * each call, and the rows come from the tables. Two counts are in use: next() and the dot for a
 * new stage go by order, while the dots for chests and difficulties walk from highestStage.
 */
#include "game/rules/stages.h"

#include "engine/base/lists.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/core/RedDot.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/attributes/elements.h"
#include "game/core/names/besideRoad.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/redDots/battles.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/stages.h"
#include "game/core/names/tips/people.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"

namespace {
constexpr int perStage = 3;  // difficulties, and rewards
}  // namespace

const StageTable* stages::next() {
    return GameMng::GetStageByOrder(SettingMng::Get(settings::highestStageOrder) + 1);
}

int stages::resistanceAhead(int element) {
    const StageTable* const stage = next();
    // There may be no next stage, and then there are no rows to look through and the answer is 0.
    for (const std::vector<double>& row : numberRows(stage ? stage->EnemyResistance : "", 2)) {
        // A row begins with the id of a resistance, not of an element, so it is translated before
        // the comparison. The first match wins.
        if (attributes::elementOfResistance(static_cast<int>(row[0])) == element)
            return static_cast<int>(row[1]);
    }
    return 0;
}

bool stages::isLastOfRegion(const StageTable& stage) {
    // A stage without a successor ends its region too, so the end of the road needs no entry of
    // its own.
    const StageTable* const next = ExcelDB::Instance().StageTable(stage.Next);
    return !next || next->Map != stage.Map;
}

const EnemyTable* stages::bossOf(const StageTable& stage) {
    const Table<StageXTable>* const waves = ExcelDB::Instance().InitStage(stage.Id);
    const EnemyTable* boss = nullptr;
    if (!waves) return boss;
    for (const StageXTable& wave : *waves) {
        // Later waves overwrite earlier ones: when waves 3 and 5 both have an End above 0, the
        // enemy of wave 5 is the boss.
        if (wave.End > 0) boss = ExcelDB::Instance().EnemyTable(wave.EnemyId);
    }
    return boss;
}

std::string stages::name(const StageTable& stage) {
    if (!errands::isBesideRoad(stage.Id)) return std::to_string(stage.Id);
    // The first errand follows a stage of the road, so Before 12 gives "12-1". The second follows
    // another errand and has to count back from the stage after it: Next 13 gives "12-2". This
    // needs road stages with consecutive ids.
    if (!errands::isBesideRoad(stage.Before)) return std::to_string(stage.Before) + "-1";
    return std::to_string(stage.Next - 1) + "-2";
}

std::string stages::GetStageNameFromOrder(int order) {
    for (const StageTable& stage : ExcelDB::Instance().StageTable()) {
        if (stage.Order == order) return name(stage);
    }
    return "1";
}

std::string stages::progress(int order) {
    const StageTable* const stage = GameMng::GetStageByOrder(order);
    return LocalLanguage::GetTipsFormat(tips::progressOf, stage ? name(*stage) : "0",
                                        stage ? stage->Name : "");
}

RED_DOT(redDots::newStage) {
    const int next = SettingMng::Get(settings::highestStageOrder) + 1;
    // After the last stage there is no row for the next order, and the dot stays off whatever the
    // setting says.
    return SettingMng::Get(settings::newStageOrder) == next && GameMng::GetStageByOrder(next);
}

// Lost battles leave them on the stage that comes next.
RED_DOT(redDots::stageChest, int stage) {
    constexpr int earned = 1;
    // With 0 the whole road is asked: if 11 is the highest stage, 1 to 12 are looked through. With
    // 7 it is that stage alone.
    const int first = stage > 0 ? stage : 1,
              last = stage > 0 ? stage : SettingMng::Get(settings::highestStage) + 1;
    for (int one = first; one <= last; ++one) {
        for (int reward = 0; reward < perStage; ++reward) {
            if (SettingMng::GetStageReward(one, reward) == earned) return true;
        }
    }
    return false;
}

// One that can be played and has not paid its reward.
RED_DOT(redDots::difficulties) {
    constexpr int won = 1;
    if (!UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::Challenge)) return false;
    // Below firstWithDifficulties the loop does not run at all, so a beginner gets no dot.
    for (int stage = SettingMng::Get(settings::highestStage); stage >= stages::firstWithDifficulties;
         --stage) {
        for (int difficulty = 0; difficulty < perStage; ++difficulty) {
            // States 0 and 1 both light the dot, and a higher one puts it out.
            if (SettingMng::IsStageUnlock(stage, difficulty) &&
                SettingMng::GetStageState(stage, difficulty) <= won)
                return true;
        }
    }
    return false;
}
