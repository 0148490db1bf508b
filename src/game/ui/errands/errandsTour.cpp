#include "engine/template/Scenes.h"
#include "game/core/PanelMng.h"
#include "game/core/Tour.h"
#include "game/core/names/settings.h"
#include "game/player/SettingMng.h"

// Battles beside the road.
namespace {
void comeTo(int stage, int level) {
    SettingMng::Set(settings::highestStage, stage);
    SettingMng::Set(settings::highestStageOrder, stage);
    SettingMng::Set(settings::playerLevel, level);
}
}  // namespace

TOUR_STOP("errands-first", 660, 2.0f) {
    Scenes::load("MainCityScene");
    comeTo(6, 4);
}
TOUR_STOP("errands-open", 661) { open(panels::challenges); }
TOUR_STOP("errands-day", 662) {
    comeTo(24, 16);
    SettingMng::Set(settings::resourceRuns(0), 1);
    SettingMng::Set(settings::resourceRuns(1), 3);
}
