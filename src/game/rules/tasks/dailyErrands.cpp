/*
 * Holds the four daily battles in one table and answers from it what lies about in a battle, how
 * often it was won today and what a victory pays. The stage is the key: find() turns it into an
 * entry, and the methods of that entry use it to reach the row of the stage and the counter of
 * victories. Nothing is written here.
 */
#include "game/rules/tasks/dailyErrands.h"

#include <algorithm>

#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/core/names/boxes.h"
#include "game/core/names/errands.h"
#include "game/core/names/features/battles.h"
#include "game/core/names/items.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/materials/pets.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/names/stats/battles.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/rules/victoryPay.h"

// What is paid and what lies about differ for the artifacts alone, so treasureOf() must not be
// used to tell the pay.
const std::array<DailyErrand, 4> DailyErrand::all{
    {{errands::gold, UnlockFuncIdx::goldRun, items::gold, items::gold, 3301},
     {errands::patterns, UnlockFuncIdx::patternRun, items::patternBox, items::patternBox, 3302},
     {errands::artifacts, UnlockFuncIdx::artifactRun, items::artifactReward, items::artifactPolish, 3303},
     {errands::petFood, UnlockFuncIdx::petRun, items::petFood, items::petFood, 3304}}};

const DailyErrand* DailyErrand::find(int stage) {
    const auto* const errand = std::ranges::find(all, stage, &DailyErrand::stage);
    return errand == all.end() ? nullptr : errand;
}

int DailyErrand::treasureOf(int stage) {
    const DailyErrand* const errand = find(stage);
    return errand ? errand->found : items::gold;
}

std::string DailyErrand::name() const {
    const StageTable* const row = ExcelDB::Instance().StageTable(stage);
    return row ? std::string(row->Name) : "";
}

int DailyErrand::wonToday() const {
    // Two errands are counted by a statistic of the day. The others have settings numbered by
    // their distance from the gold errand, which itself has number 0.
    if (stage == errands::artifacts) return StatMng::Get(stats::artifactRuns, Day);
    if (stage == errands::petFood) return StatMng::Get(stats::petRuns, Day);
    return SettingMng::Get(settings::resourceRuns(stage - errands::gold));
}

int DailyErrand::pay() const {
    const StageTable* const row = ExcelDB::Instance().StageTable(stage);
    if (!row) return 0;
    // The pay depends on how far the player has come, so it has to be worked out anew each time.
    // All kinds are added up, which is a count of one item only as long as the stage pays a single
    // kind.
    const VictoryPay pays(*row, VictoryPay::reached());
    // Nobody gets a part of a pattern.
    return roundHalfEven(pays.gold) + roundDown(pays.patterns) + pays.attic + pays.petFood;
}
