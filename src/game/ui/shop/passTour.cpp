/*
 * Registers tour stops 860 to 865, which walk through the passes panel by writing saved values and
 * pressing buttons. The stops rely on their order: 862, 863 and 865 open no panel and use the one
 * left on screen.
 */
#include "game/core/Tour.h"
#include "game/core/names/stats.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/Tabs.h"

namespace {
void openPassTab(int tab) { sceneRoot().descendant("togs")->find<Tabs>()->open(tab); }
}  // namespace

TOUR_STOP("pass-doors", 860) {
    GameMng::ClearPanels();
    SettingMng::Set(settings::highestStageOrder, 60);
    SettingMng::Set(settings::highestStage, 52);
    SettingMng::Set(settings::playerLevel, 24);
    Tour::press("btnCombat");
    Tour::press("btnOffers");
}
TOUR_STOP("pass-level", 861) {
    GameMng::ClearPanels();
    // Marks steps 1 to 6 of row 0 before the panel opens and reads them.
    for (int step = 1; step <= 6; ++step) SettingMng::Set(settings::levelPassReward(0, step), 1);
    open(panels::passes);
}
TOUR_STOP("pass-bought", 862) {
    SettingMng::Set(settings::levelPassTier1, 1);
    SettingMng::Set(settings::levelPassTier2, 1);
}
TOUR_STOP("pass-taken", 863) { Tour::press("btnTakeAll"); }
TOUR_STOP("pass-road", 864) {
    GameMng::ClearPanels();
    open(panels::passes);
    sceneRoot().descendant("togs")->find<Tabs>()->open(1);
}
TOUR_STOP("pass-garden", 865) {
    StatMng::Record(stats::petRuns, 400);
    openPassTab(3);
}
