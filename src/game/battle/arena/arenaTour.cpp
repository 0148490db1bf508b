/*
 * Begins a practice fight with a fixed random seed, so that each tour draws the same chances, lets
 * it run through three stops and then ends it as lost.
 */
#include "engine/template/Scenes.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/arena/sparring.h"
#include "game/core/tour/Tour.h"

TOUR_STOP("arena-fight-theirs", 949, 1.2f) {
    sparring::choose();
    BaseGameCtrl::nextChance = Random(1);
    Scenes::load("PvpScene");
}
TOUR_STOP("arena-fight", 950, 11.0f) {}
TOUR_STOP("arena-fight-middle", 951, 25.0f) {}
TOUR_STOP("arena-fight-end", 952, 12.0f) {}
TOUR_STOP("arena-fight-lost", 953) { PvpSceneCtrl::Instance->GameEnd(false); }
