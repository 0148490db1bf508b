/*
 * Opens the ring with a fixed seed, set before the scene loads.
 */
#include "engine/template/Scenes.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/tour/Tour.h"

TOUR_STOP("ring", 484, 9.0f) {
    chosenFight = Fight::at(1);
    BaseGameCtrl::nextChance = Random(1);
    Scenes::load("RingScene");
}
