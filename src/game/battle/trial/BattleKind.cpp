/*
 * Holds the table that leads from the name of a mode to the fight it begins and to the stage its
 * player has come to. A caller looks the row up with find() and then calls its two functions with
 * a number; some fights ignore that number, and some prepare something before they are returned.
 */
#include "game/battle/trial/BattleKind.h"

#include <algorithm>
#include <iterator>

#include "game/battle/arena/sparring.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/configdb/towerModeTables.h"
#include "game/core/names/errands.h"
#include "game/rules/GameMng.h"
#include "game/rules/tasks/badDay.h"

namespace {
int itself(int stage) { return stage; }
int next(int stage) { return stage + 1; }

// The errand is a template argument because a row holds plain function pointers, which can't carry
// a value along.
template <int errand>
Fight ofErrand(int) {
    return Fight::at(errand);
}
template <int difficulty>
Fight harder(int stage) {
    return Fight::harder(stage, difficulty);
}
// Not a mere lookup: each call resets the effect before the fight is made, as equals() chooses
// anew with each call.
Fight badDayOf(int stage) {
    badDay::ResetEffect();
    return Fight::badDay(stage);
}
Fight equals(int) {
    sparring::choose();
    return {Fight::Debate};
}
Fight theFirst(int) { return {Fight::First}; }
Fight ring(int) { return {Fight::Ring}; }
// The first stage after the one that opens this night.
int openedNight(int night) {
    const TMStageTable* const row = ExcelDB::Instance().TMStageTable(night);
    const StageTable* const opening = row ? GameMng::GetStageByOrder(row->MianLevelLock) : nullptr;
    // An opening stage with the Id 10 gives 11; without a row or a stage it counts as 1 and gives
    // 2.
    return next(opening ? opening->Id : 1);
}

// Whatever is not on the road is fought by somebody who has just won the stage of that number.
const BattleKind kinds[]{{"gold", ofErrand<errands::gold>, next},
                         {"patterns", ofErrand<errands::patterns>, next},
                         {"antiques", ofErrand<errands::artifacts>, next},
                         {"biscuits", ofErrand<errands::petFood>, next},
                         {"bad-day", badDayOf, next},
                         {"cross", harder<0>, next},
                         {"furious", harder<1>, next},
                         {"speechless", harder<2>, next},
                         {"debate", equals, next},
                         {"ring", ring, next},
                         {"night", Fight::night, openedNight}};
}  // namespace

const BattleKind BattleKind::road{"", Fight::at, itself};
const BattleKind BattleKind::first{"", theFirst, itself};

// Searches only the table, so road and first are never found here. The row lives as long as the
// program, and nobody has to free it.
const BattleKind* BattleKind::find(std::string_view name) {
    const BattleKind* const kind = std::ranges::find(kinds, name, &BattleKind::name);
    return kind == std::end(kinds) ? nullptr : kind;
}
