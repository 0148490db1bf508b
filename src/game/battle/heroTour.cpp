/*
 * Plays through a battle on stage 2: loads the scene, gives the hero skill 6 and some experience,
 * then adds an AutoPilot.
 */
#include "engine/template/Scenes.h"
#include "game/battle/AutoPilot.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/core/Tour.h"
#include "game/player/CacheUserData.h"

TOUR_STOP("hero", 410, 12.0f) {
    CacheUserData::UpdateGameData("");
    BaseGameCtrl::stage = 2;
    // Seeded before the scene loads, so that card draws start from the same luck.
    BaseGameCtrl::chance = Random(3);
    Scenes::load("GameScene");
}
TOUR_STOP("hero-learns", 411, 0.4f) {
    playerCtrl::Instance->addSkill(6);
    playerCtrl::Instance->OwnExp(4.0f);
    findInScene<GameCtrl>()->object().add<AutoPilot>();
}
TOUR_STOP("hero-walks", 412, 1.0f) {}
TOUR_STOP("hero-fights", 413, 5.0f) {}
TOUR_STOP("hero-fights-on", 414, 0.1f) {}
