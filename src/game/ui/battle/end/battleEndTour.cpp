/*
 * Drives battles to their ends, so that the panels for victory, revival and defeat come up. Stops
 * that call beginStage prepare the player and load the scene; the stops after them act on that
 * running battle through battle(). They therefore depend on their order and on what earlier ones
 * have left behind.
 */
#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/names/events/revival.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/endOfBattle.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/skins.h"
#include "game/core/names/tickets.h"
#include "game/core/tour/Tour.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

// How a battle ends. Each stop begins a new one, with a player who has come as far as that.
namespace {
void beginStage(int stage) {
    GameMng::RemoveAllPanel();
    CacheUserData::UpdateGameData("");  // or it goes on where another stop has left it
    chosenFight = Fight::at(stage);
    BaseGameCtrl::nextChance = ItemMng::chance = Random(1);
    // He has passed all stages before this one: for stage 6 this is 5. It has to follow
    // UpdateGameData, which renews the data.
    SettingMng::Set(settings::highestStage, stage - 1);
    SettingMng::Set(settings::highestStageOrder, stage - 1);
    Scenes::load("GameScene");
}

GameCtrl* battle() { return GameCtrl::Instance; }

void answerLastBoss() {
    constexpr int kingGrudge = 59;
    // With no waves to come and the others destroyed, the new enemy is the last one.
    battle()->waves = {};
    for (Object* last : battle()->enemys->children()) destroy(last);
    battle()->MakeEnemys({.enemyId = kingGrudge, .isEnd = true});
    // The one just made is the last child, even if destroyed ones should still be listed.
    battle()->enemys->children().back()->find<enemyCtrl>()->addHp(-1e9f);
}
}  // namespace

// Short, or the first card of a strong player covers the end.
TOUR_STOP("end-before-victory", 450) {
    constexpr int starPost = 1;
    SettingMng::Set(settings::wornSkin, starPost);
    beginStage(6);
}
TOUR_STOP("end-victory", 451, 2.5f) {
    battle()->AddItem(items::gold, 84);
    // The victory panel compares this with Config::WinRewardAdCount; once that is reached, it
    // hides the advert's button and may tell why. So it is set before GameEnd.
    SettingMng::Set(settings::victoriesDoubled, 5);
    battle()->GameEnd(true);
    Tour::expect(panels::victory);
}

TOUR_STOP("end-before-early-prizes", 451) { beginStage(2); }
TOUR_STOP("end-early-prizes", 451, 2.5f) {
    battle()->AddItem(items::gold, 84);
    battle()->GotRewardFlag[0] = battle()->GotRewardFlag[1] = true;
    battle()->GameEnd(true);
    Tour::expect(panels::victory);
}

TOUR_STOP("end-before-prizes", 451) { beginStage(4); }
// Here the boss's death ends the battle, not a call of GameEnd.
TOUR_STOP("end-prizes", 451, 1.1f) { answerLastBoss(); }

TOUR_STOP("end-egg", 446) { beginStage(1); }
TOUR_STOP("end-hatching", 447, 3.4f) { answerLastBoss(); }
// Nothing to do: this stop and the next follow the end that end-hatching has begun.
TOUR_STOP("end-hatched", 448, 1.9f) {}
TOUR_STOP("end-first-victory", 449, 5.0f) {}

TOUR_STOP("end-before-revive", 452, 3.0f) {
    SettingMng::Set(settings::wornSkin, 0);
    beginStage(6);
}
TOUR_STOP("end-revive", 453) {
    constexpr int theDeadline = 62;  // the widest of the bosses
    battle()->MakeEnemys({.enemyId = theDeadline});
    playerCtrl::Instance->setPosition({0.0f, -12.0f});
    BaseGameCtrl::m_DragonCtrl->EnterAddHp(-100.0f);  // the defeat will say that he was alone
    ItemMng::SetItem(items::revive, 2, false);
    battle()->GameEnd(false);
    Tour::expect(panels::revive);
}
// Still the battle of end-revive, but now without a revive item, where that stop gave him two.
TOUR_STOP("end-revive-offer", 454) {
    GameMng::RemoveAllPanel();
    ItemMng::SetItem(items::revive, 0, false);
    battle()->m_RebornCount = 2;
    open(panels::revive);
    Tour::expect(panels::revive);
}
TOUR_STOP("end-defeat", 455, 1.5f) {
    GameMng::RemoveAllPanel();
    battle()->gameTime = 227.0f;
    fire(events::giveUpRevive);
    Tour::expect(panels::defeat);
}
TOUR_STOP("end-before-bad-day-lost", 456) { beginStage(6); }
TOUR_STOP("end-bad-day-lost", 457, 1.5f) {  // it pays nothing
    // Changed only now, in the running battle of stage 6, and before the defeat panel opens.
    PoolMng::battle.fight = Fight::badDay(6);
    battle()->ShowFailPanel();
    Tour::expect(panels::defeat);
}
