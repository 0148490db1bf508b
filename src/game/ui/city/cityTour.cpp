#include "engine/ui/Button.h"
#include "game/core/LoadScene.h"
#include "game/core/Tour.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

namespace {
void openCity(int wonOrder) {
    SettingMng::Set(settings::highestStageOrder, wonOrder);
    SettingMng::Set(settings::newStageOrder, wonOrder + 1);
    LoadScene::Load("MainCityScene");
}

void press(const char* name) {
    if (Object* const found = sceneRoot().descendant(name)) found->find<Button>()->click();
}
}  // namespace

TOUR_STOP("map-first", 100, 2.0f) { openCity(0); }
TOUR_STOP("map", 101, 2.0f) { openCity(12); }
TOUR_STOP("stage", 102) { press("lv12"); }
TOUR_STOP("stage-starts", 103, 2.0f) {
    ItemMng::SetItem(items::stamina, 30, false);
    press("btnPlayerGame");
}
