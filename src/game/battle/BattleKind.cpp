/*
 * Ties the name of a battle to its scene, to the function that chooses it and to the one that
 * turns its number into a stage. The table holds the side battles and find searches nothing else;
 * road and first stand apart and are used directly.
 */
#include "game/battle/BattleKind.h"

#include <algorithm>
#include <iterator>

#include "game/battle/GameCtrl.h"
#include "game/battle/arena/sparring.h"
#include "game/core/names/errands.h"
#include "game/rules/badDay.h"
#include "game/rules/stages.h"

namespace {
int itself(int stage) { return stage; }
int next(int stage) { return stage + 1; }

// The errand is part of the type, so the function fits the table's common signature; the stage it
// is handed plays no part.
template <int errand>
void chooseErrand(int) {
    GameCtrl::choose(errand);
}
template <int difficulty>
void chooseDifficulty(int stage) {
    GameCtrl::choose(stage, difficulty);
}
void chooseBadDay(int stage) {
    badDay::draw();
    GameCtrl::choose(stage, -1, 1);
}
void chooseEqual(int) { sparring::choose(); }
void chooseNight(int night) { BaseGameCtrl::stage = night; }
// The first stage after the one that opens this night.
int openedNight(int night) {
    const TMStageTable* const row = ExcelDB::Instance().TMStageTable(night);
    const StageTable* const opening = row ? stages::ofOrder(row->MianLevelLock) : nullptr;
    // A night without a row, or whose order fits no stage, counts as opened by stage 1 and gives
    // 2. One opened by stage 12 gives 13.
    return next(opening ? opening->Id : 1);
}
void chooseStage(int stage) { GameCtrl::choose(stage); }

// Whatever is not on the road is fought by somebody who has just won the stage of that number.
const BattleKind kinds[]{{"gold", "GameScene", chooseErrand<errands::gold>, next},
                         {"patterns", "GameScene", chooseErrand<errands::patterns>, next},
                         {"antiques", "GameScene", chooseErrand<errands::artifacts>, next},
                         {"biscuits", "GameScene", chooseErrand<errands::petFood>, next},
                         {"bad-day", "GameScene", chooseBadDay, next},
                         {"cross", "GameScene", chooseDifficulty<0>, next},
                         {"furious", "GameScene", chooseDifficulty<1>, next},
                         {"speechless", "GameScene", chooseDifficulty<2>, next},
                         {"debate", "PvpScene", chooseEqual, next},
                         {"ring", "RingScene", chooseStage, next},
                         {"night", "TowerModeScene", chooseNight, openedNight}};
}  // namespace

// On the road the number is the stage itself: 7 stays 7, where next would make it 8.
const BattleKind BattleKind::road{"", "GameScene", chooseStage, itself};
const BattleKind BattleKind::first{"", "AdventureScene", chooseStage, itself};

// The name must match exactly, or the result is null. What is found belongs to the table and must
// not be deleted.
const BattleKind* BattleKind::find(std::string_view name) {
    const BattleKind* const kind = std::ranges::find(kinds, name, &BattleKind::name);
    return kind == std::end(kinds) ? nullptr : kind;
}
