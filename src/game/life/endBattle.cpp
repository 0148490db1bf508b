#include "game/life/endBattle.h"

#include "engine/object/World.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/StageRun.h"
#include "game/core/Config.h"
#include "game/player/ItemMng.h"

namespace {
void end(const BattleKind& kind, int stage, bool isWon) {
    BaseGameCtrl* const battle = enterBattle(kind, stage);
    if (!battle) return;
    battle->Skip_RoleSkill = battle->Skip_TowerSkill = true;  // nobody is there to choose
    World::current().run(World::stepSeconds);  // or it has not begun
    isWon ? GameCtrl::Instance->GameEnd(true) : GameCtrl::Instance->ShowFailPanel();
}
}  // namespace

void endBattle(int stage, bool isWon) {
    if (stage < GameCtrl::firstErrand)
        ItemMng::AddItem(items::stamina, -Config::PowerCost, sources::stage, false);
    end(BattleKind::road, stage, isWon);
}

void endFirstBattle() { end(BattleKind::first, 1, true); }
