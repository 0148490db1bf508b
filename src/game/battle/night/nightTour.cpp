#include "engine/object/World.h"
#include "engine/template/Scenes.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/night/TowerModeGameCtrl.h"
#include "game/core/Config.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/bosses.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/panels/endOfBattle.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/tour/Tour.h"
#include "game/player/CacheUserData.h"

// A night from its first minute to its last boss.
namespace {
void beginNight(int night) {
    CacheUserData::UpdateTMGameData("");  // or it goes on where another stop has left it
    chosenFight = Fight::at(night);
    BaseGameCtrl::nextChance = Random(1);
    Scenes::load("TowerModeScene");
}
}  // namespace

TOUR_STOP("night-begins", 680, 0.9f) { beginNight(1); }
TOUR_STOP("night-first-tower", 681, 0.8f) {}
TOUR_STOP("night-first-minute", 682, 25.0f) {
    TowerModeGameCtrl& battle = *TowerModeGameCtrl::Instance;
    PanelMng::ClearPanels();
    battle.choices.Skip_TowerSkill = true;
    battle.ResumeGame();
    BaseGameCtrl::m_DragonCtrl->curHp = BaseGameCtrl::m_DragonCtrl->maxHp *= 100.0f;  // to see all of it
    battle.choices.CrystalLevelUp(1, true);
}
TOUR_STOP("night-second-minute", 683, 70.0f) {}
TOUR_STOP("night-later", 684, 120.0f) {}
TOUR_STOP("night-ink-waits", 684, 1.5f) {
    TowerModeGameCtrl::Instance->choices.Skip_TowerSkill = false;
    fire(events::waveAnnounced, true);
    TowerModeGameCtrl::Instance->choices.CrystalLevelUp(1, true);
}
TOUR_STOP("night-is-left", 685, 1.5f) {  // the game was killed meanwhile
    beginNight(1);
    World::current().run(1.0f);
    TowerModeGameCtrl::Instance->choices.Skip_TowerSkill = true;
    World::current().run(5.0f);  // before the first wave is answered: its cards would cover all that follows
    PoolMng::GetGameCtrl()->writeGameData();
    BaseGameCtrl::LastFightEntry = Fight::Road;
    Config::hasCheckPop = false;
    CacheUserData::UpdateGameData("");  // another battle that was left would be offered first
    Scenes::load("MainCityScene");
}
TOUR_STOP("night-goes-on", 686, 2.5f) { Tour::press("btnConfirm"); }
TOUR_STOP("night-stands", 687) {
    Tour::press("btnPause");
    Tour::expect(panels::pause);
}
TOUR_STOP("night-is-not-over", 687) { Tour::press("btnQuit"); }
TOUR_STOP("night-won", 688, 3.0f) {
    Tour::press("btnConfirm");  // he stays
    Tour::press("btnGoOn");
    TowerModeGameCtrl::Instance->GameEnd(true);
    Tour::expect(panels::victory);
}
TOUR_STOP("night-statistics", 689) { Tour::press("btnStatistics"); }
TOUR_STOP("night-plans", 690, 1.5f) {
    beginNight(1);
    World::current().run(1.0f);
    TowerModeGameCtrl::Instance->choices.Skip_TowerSkill = false;
    TowerModeGameCtrl::Instance->choices.CrystalLevelUp(1, true);
    constexpr int bosses[]{59, 60};
    for (const int boss : bosses)
        fire(events::bossAppeared, boss, boss);  // their names stand behind the cards
}
