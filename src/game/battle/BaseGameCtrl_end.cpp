/*
 * Takes a battle from its last blow to its result. GameEnd decides between victory, an offer to
 * revive and defeat; the offer leaves the phase at Lost, from which either Reborn leads back to
 * the fight or ShowFailPanel closes the battle. The phase guards each step, so that repeated
 * events neither count nor pay a result twice. The saved record is cleared once the result is
 * final and kept while the player may still go on.
 */
#include <utility>

#include "engine/object/World.h"
#include "engine/render/Camera.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/stage/Settlement.h"
#include "game/core/Config.h"
#include "game/core/PoolMng.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/cards.h"
#include "game/core/names/events/revival.h"
#include "game/core/names/panels/endOfBattle.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/ItemMng.h"

namespace {
constexpr float farBeyondView = 999.0f;
}

void BaseGameCtrl::listenForTheEnd() {
    listen(events::battleEnds, [this](int winner) { GameEnd(winner != 0); });
    listen(events::skillPanelClosed, [this] { choices.goOn(); });
    listen(events::giveUpRevive, [this] { ShowFailPanel(); });
    listen(events::revive, [this] { Reborn(); });
}

void BaseGameCtrl::GameEnd(bool win) {
    // Phase::Ending is let through even when play has stopped. From other phases a battle must
    // still be running, which also turns away a second battleEnds.
    if (phase != Phase::Ending && (isEnding() || !isPlaying())) return;
    phase = win ? Phase::Over : Phase::Lost;
    const bool mayGoOn = !win && m_RebornCount < Config::MaxRebornCount;
    mayGoOn ? writeGameData() : ClearGameData();  // whoever is cut off now can still decide later
    SetPlaying(false);
    PanelMng::HideHints();
    fire(events::battleOver, win);
    if (win) {
        World::current().setTimeScale(1.0f);
        PoolMng::Instance().ClearAll();
        countVictory();
        Settlement(*this).payVictory();
        open(panels::victory);
    } else if (mayGoOn) {
        open(panels::revive);
    } else {
        ShowFailPanel();
    }
    ItemMng::uploadSoon();
}

void BaseGameCtrl::ShowFailPanel() {
    // Reached from GameEnd when no revival is left, or from giveUpRevive. Setting Over before the
    // payment makes a second call return here.
    if (phase == Phase::Over) return;
    phase = Phase::Over;
    ClearGameData();
    World::current().setTimeScale(1.0f);
    countDefeat();
    Settlement(*this).payDefeat();
    open(panels::defeat);
}

// Once for each loss, however often its panel is pressed.
void BaseGameCtrl::Reborn() {
    if (phase != Phase::Lost) return;
    phase = Phase::Fight;
    SetPlaying(true);
    // The radius is added to both sides of the field, so enemies well outside the view are struck
    // too, and the hero doesn't come back into the crowd.
    BombAllEnemies(farBeyondView);
    ++m_RebornCount;
    if (playerCtrl* const hero = playerCtrl::Instance) {
        // A hero who is still active only gets health and the camera back; an inactive one has to
        // go through Revive.
        if (hero->object().isActive()) {
            hero->addHpPercent(1.0f);
            if (Camera* const camera = Camera::main()) camera->follow(&hero->object());
        } else {
            hero->Revive(1.0f, true);
        }
    }
    if (m_DragonCtrl && m_DragonCtrl->curHp <= 0.0f) m_DragonCtrl->Revive();
    writeGameData();                // at once: it was paid for ...
    choices.showSkillPanelCheck();  // ... and levels that came as he fell ask before the next record
}
