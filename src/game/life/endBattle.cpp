/*
 * Ends a battle at its beginning: it is entered, the monsters of its waves are booked as killed,
 * and the battle's own ending is called with the result that was asked for. Stamina is taken
 * before that, except for errands, and endFirstBattle goes past this price.
 */
#include "game/life/endBattle.h"

#include "engine/object/World.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/trial/StageRun.h"
#include "game/configdb/enemyTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/Config.h"
#include "game/core/names/errands.h"
#include "game/core/names/items.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/stats/battles.h"
#include "game/player/ItemMng.h"
#include "game/player/StatMng.h"

namespace {
// Nobody comes, but whoever would have counts as answered; in a lost battle every second one.
void answer(const WaveSchedule& waves, bool isWon) {
    for (const StageXTable& row : waves.stageTable) {
        const EnemyTable* const enemy = ExcelDB::Instance().EnemyTable(row.EnemyId);
        // Each row is halved by itself and rounded down: lost rows of 5 and 1 count 2 and 0, not
        // 3.
        if (enemy) StatMng::Record(stats::killsOf(enemy->Grade), isWon ? row.EnemyCount : row.EnemyCount / 2);
    }
}

void end(const BattleKind& kind, int stage, bool isWon) {
    BaseGameCtrl* const battle = enterBattle(kind, stage);
    // Without a battle there is neither a kill nor an end to book.
    if (!battle) return;
    battle->choices.skipAll();                 // nobody is there to choose
    World::current().run(World::stepSeconds);  // or it has not begun
    answer(GameCtrl::Instance->waves, isWon);
    isWon ? GameCtrl::Instance->GameEnd(true) : GameCtrl::Instance->ShowFailPanel();
}
}  // namespace

void endBattle(int stage, bool isWon, const BattleKind& kind) {
    if (!errands::isErrand(stage))
        ItemMng::AddItem(items::stamina, -Config::PowerCost, sources::stage, false);
    end(kind, stage, isWon);
}

void endFirstBattle() { end(BattleKind::first, 1, true); }
