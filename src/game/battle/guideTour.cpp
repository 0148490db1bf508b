/*
 * Plays the first battle as a chain of pictures, in which each stop after the first builds on the
 * fight as the stops before left it.
 */
#include "engine/template/Scenes.h"
#include "game/battle/AutoPilot.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/core/Tour.h"

// The first battle of all, from one prize to the next.
namespace {
void answerAll() {
    for (enemyCtrl* enemy : findInScene<GameCtrl>()->enemys->findAllInChildren<enemyCtrl>()) {
        enemy->addHp(-enemy->curHp);
    }
}
}  // namespace

TOUR_STOP("guide", 380, 3.0f) {
    // Set before the scene loads, so that its first draws already come from this fixed seed.
    BaseGameCtrl::chance = Random(2);
    Scenes::load("AdventureScene");
}
TOUR_STOP("guide-wave", 381, 9.0f) {}
TOUR_STOP("guide-prize", 382, 2.0f) { answerAll(); }
TOUR_STOP("guide-goes-on", 383, 25.0f) { findInScene<GameCtrl>()->object().add<AutoPilot>(); }
TOUR_STOP("guide-egg", 384, 55.0f) {}
TOUR_STOP("guide-won", 385, 6.0f) { answerAll(); }
