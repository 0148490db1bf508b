#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/core/Tour.h"

TOUR_STOP("battle", 400, 15.0f) {
    BaseGameCtrl::stage = 5;
    BaseGameCtrl::chance = Random(1);
    Scenes::load("GameScene");
}
TOUR_STOP("battle-hits", 401, 0.2f) {
    if (GameCtrl::Instance) GameCtrl::Instance->BombAllEnemies(0.0f);
}
