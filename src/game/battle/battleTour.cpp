/*
 * Loads a battle on stage 5 with a fixed random seed, so that the tour can be repeated, then adds
 * a tower skill, sets off bombs and shows a round, a straight and a fan-shaped warning. The later
 * stops do nothing without a battle.
 */
#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/core/Tour.h"

TOUR_STOP("battle", 400, 15.0f) {
    BaseGameCtrl::stage = 5;
    BaseGameCtrl::chance = Random(1);
    Scenes::load("GameScene");
}
TOUR_STOP("battle-towers", 401, 6.0f) {
    if (GameCtrl::Instance) GameCtrl::Instance->AddTowerSkill(1, true);
}
TOUR_STOP("battle-hits", 402, 0.2f) {
    if (GameCtrl::Instance) GameCtrl::Instance->BombAllEnemies(0.0f);
}
TOUR_STOP("battle-warnings", 403, 0.7f) {
    GameCtrl* const battle = GameCtrl::Instance;
    if (!battle) return;
    battle->CircleAlert2(1.0f, {-3.0f, -5.0f}, 1.5f, {});
    battle->LineAlert2(1.0f, {-4.0f, 6.0f}, {4.0f, 5.0f}, 0.8f, 8.0f, {});
    battle->SectorAlert(1.0f, {2.0f, -7.0f}, 3.0f, 150.0f, {});
}
