#include "engine/template/Scenes.h"
#include "game/battle/AutoPilot.h"
#include "game/battle/GameCtrl.h"
#include "game/core/Tour.h"

// The first battle of all plays itself, from one prize to the next.
namespace {
void goOn() {
    if (!findInScene<AutoPilot>()) findInScene<GameCtrl>()->object().add<AutoPilot>();
}
}  // namespace

TOUR_STOP("guide", 380, 3.0f) {
    BaseGameCtrl::chance = Random(2);
    Scenes::load("AdventureScene");
}
TOUR_STOP("guide-wave", 381, 9.0f) { goOn(); }
TOUR_STOP("guide-prize", 382, 1.5f) { findInScene<GameCtrl>()->BombAllEnemies(99.0f); }
TOUR_STOP("guide-later", 383, 25.0f) { goOn(); }
TOUR_STOP("guide-egg", 384, 30.0f) { goOn(); }
