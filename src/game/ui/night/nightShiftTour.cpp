/*
 * Steps of a tour that prepare the save for a night shift and then walk through its sweep. They
 * build on one another: the first sets stage and level and loads the city, and the sweep panel is
 * opened before the press on btnNormal.
 */
#include "engine/template/Scenes.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/nights.h"
#include "game/core/names/settings/progress.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/tour/Tour.h"
#include "game/player/SettingMng.h"

// The way into a night shift, and what the quiet ones still bring.
TOUR_STOP("nightshift-first", 670, 2.5f) {
    constexpr int reached = 24, level = 16;
    SettingMng::Set(settings::highestStage, reached);
    SettingMng::Set(settings::highestStageOrder, reached);
    SettingMng::Set(settings::playerLevel, level);
    // Set before the scene is loaded, so that it is in place when the city starts.
    BaseGameCtrl::LastFightEntry = Fight::Night;
    Scenes::load("MainCityScene");
}
TOUR_STOP("nightshift-later", 671) { SettingMng::Set(settings::towerModeStage, 6); }
TOUR_STOP("nightshift-sweep", 672) { open(panels::towerModeSweep); }
TOUR_STOP("nightshift-sweeping", 673, 0.4f) { Tour::press("btnNormal"); }
// Does nothing by itself: it stays with what the press before has brought.
TOUR_STOP("nightshift-swept", 674, 1.5f) {}
TOUR_STOP("nightshift-sweep-again", 675) { PanelMng::GoBack(panels::rewards); }
TOUR_STOP("nightshift-all-won", 676) {
    PanelMng::GoBack(panels::towerModeSweep);
    SettingMng::Set(settings::towerModeStage, 100);
}
