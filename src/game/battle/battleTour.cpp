#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/core/Tour.h"

TOUR_STOP("battle", 400, 15.0f) {
    BaseGameCtrl::stage = 5;
    BaseGameCtrl::chance = Random(1);
    Scenes::load("GameScene");
}
