#include "game/life/endBattle.h"

#include "engine/object/World.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/StageRun.h"
#include "game/core/Config.h"
#include "game/player/ItemMng.h"

namespace {
void end(GameCtrl* battle, bool isWon) {
    if (!battle) return;
    World::current().run(World::stepSeconds);  // or it has not begun
    isWon ? battle->GameEnd(true) : battle->ShowFailPanel();
}
}  // namespace

void endBattle(int stage, bool isWon) {
    if (stage < GameCtrl::firstErrand)
        ItemMng::AddItem(items::stamina, -Config::PowerCost, sources::stage, false);
    end(enterBattle("GameScene", stage), isWon);
}

void endFirstBattle() { end(enterBattle("AdventureScene", 1), true); }
