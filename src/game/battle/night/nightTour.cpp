#include "engine/template/Scenes.h"
#include "game/battle/night/TowerModeGameCtrl.h"
#include "game/core/PanelMng.h"
#include "game/core/Tour.h"

// A night from its first minute to its last boss.
namespace {
void beginNight(int night) {
    BaseGameCtrl::stage = night;
    BaseGameCtrl::chance = Random(1);
    Scenes::load("TowerModeScene");
}
}  // namespace

TOUR_STOP("night-begins", 485, 0.9f) { beginNight(1); }
TOUR_STOP("night-first-tower", 486, 0.8f) {}
TOUR_STOP("night-first-minute", 487, 25.0f) {
    TowerModeGameCtrl& battle = *TowerModeGameCtrl::Instance;
    PanelMng::ClearPanels();
    battle.Skip_TowerSkill = true;
    battle.ResumeGame();
    battle.CrystalLevelUp(1, true);
}
TOUR_STOP("night-second-minute", 488, 70.0f) {}
TOUR_STOP("night-later", 489, 120.0f) {}
