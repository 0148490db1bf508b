/*
 * Walks through what testing adds: it switches testing on and loads the city, opens the testers'
 * panels there and in a battle, and finally switches testing off again.
 */
#include "engine/ui/Toggle.h"
#include "game/battle/trial/stageForPictures.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/tour/Tour.h"
#include "game/rules/GameMng.h"

// What only testers see.
TOUR_STOP("testers", 530) {
    // Set before the scene loads; with testing off, the cheat panels close themselves on starting.
    Config::Testing = true;
    LoadScene::Load("MainCityScene");
}
TOUR_STOP("testers-clock", 531) { Tour::press("btnClock"); }
TOUR_STOP("testers-city", 532) { Tour::press("btnCheat"); }
TOUR_STOP("testers-battle", 533) {
    GameMng::ClearPanels();
    playForPictures(5, 1);
}
TOUR_STOP("testers-battle-panel", 534) { Tour::press("btnCheat"); }
TOUR_STOP("testers-gone", 535) {
    // Switched off before loading, so the city is built anew without testing and later stops
    // aren't affected.
    Config::Testing = false;
    LoadScene::Load("MainCityScene");
}
