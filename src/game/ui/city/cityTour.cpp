/*
 * Puts the game into chosen states and screens, one per tour stop, by writing saved progress,
 * loading the city scene or pressing buttons by name. openCity is the shared groundwork for stops
 * that need a certain progress. Other stops only press a button or open a panel, so they rely on
 * the scene and settings that an earlier stop left behind. State changed by one stop, such as the
 * worn skin or the flag for a won fight, lasts until another stop puts it back.
 */
#include "engine/ui/Button.h"
#include "game/battle/GameCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/guideTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/skins.h"
#include "game/core/names/settings/stages.h"
#include "game/core/names/sources/draws.h"
#include "game/core/tour/Tour.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/rules/parts/RecvLockState.h"

namespace {
// The first one that asks for a stage which is still to be won.
int missionAt(int highestStage) {
    // A mission whose Value equals highestStage counts as won, since only a greater one matches.
    // Rows are tried in table order, so "first" means first in the table.
    for (const GuidedTasksTable& mission : ExcelDB::Instance().GuidedTasksTable())
        if (mission.SetId == settings::highestStage && mission.Value > highestStage) return mission.Id;
    // Reached when no row asks for a later stage.
    return 1;
}

// Takes a place in the order of stages, while settings::highestStage holds an Id, so the row is
// looked up to turn one into the other. If no stage has that order, the Id is written as 0.
void openCity(int wonOrder) {
    SettingMng::Set(settings::highestStageOrder, wonOrder);
    SettingMng::Set(settings::newStageOrder, wonOrder + 1);
    const StageTable* const won = GameMng::GetStageByOrder(wonOrder);
    SettingMng::Set(settings::highestStage, won ? won->Id : 0);
    // Has to follow the line above, because it reads highestStage back from the settings.
    SettingMng::Set(settings::missionIndex, missionAt(SettingMng::Get(settings::highestStage)));
    SettingMng::Set(settings::firstEntry, TimeMng::Now() - TimeMng::daySeconds);  // offers are shown
    Config::hasCheckPop = true;                                                   // nobody greets ...
    for (const GuidingTable& step : ExcelDB::Instance().GuidingTable())           // ... or teaches
        SettingMng::SetFlag(settings::guidesDone, step.Id, true);
    // Comes last, so that the scene starts on settings that are already written.
    LoadScene::Load("MainCityScene");
}
}  // namespace

TOUR_STOP("city", 29, 2.0f) { openCity(12); }  // the pop-ups lie over it

TOUR_STOP("map-first", 97, 2.0f) { openCity(0); }
TOUR_STOP("town-first", 98) {
    GameMng::ClearPanels();
    Tour::press("btnMainCity");
}
TOUR_STOP("town-first-refuses", 99, 0.15f) {
    sceneRoot().descendant("btnChallenge")->findInChildren<RecvLockState>()->find<Button>()->click();
}
// Unlike openCity this loads no scene: only the won order rises to 4, while the town stays on
// show.
TOUR_STOP("town-first-opens", 100, 0.45f) { SettingMng::Set(settings::highestStageOrder, 4); }
// Sets up what stageFacts::hasReachedRegion asks for: a fight on the road, just won, whose order
// equals the highest one won. The flags are set before openCity, since the scene is loaded there.
TOUR_STOP("map-arrival", 100, 1.3f) {
    constexpr int lastOfFirstRegion = 19;
    chosenFight = Fight::at(lastOfFirstRegion);
    BaseGameCtrl::LastFightEntry = Fight::Road;
    GameMng::IsBackFromSucc = true;
    // The table is keyed by Id but openCity wants an order, so 19 can't be passed on directly.
    openCity(ExcelDB::Instance().StageTable(lastOfFirstRegion)->Order);
}
// Otherwise the next time the city opens could still pass for a return from a victory.
TOUR_STOP("map-arrived", 100, 1.6f) { GameMng::IsBackFromSucc = false; }
TOUR_STOP("map", 101, 2.0f) { openCity(32); }
TOUR_STOP("map-snow", 102, 2.0f) {
    constexpr int furCoat = 4;
    SettingMng::Set(settings::wornSkin, furCoat);
    openCity(200);
}
// Writes the highest stage alone; the won order stays as the last openCity left it. Skin 0 undoes
// the coat of "map-snow".
TOUR_STOP("city-town", 103) {
    SettingMng::Set(settings::highestStage, 123);
    SettingMng::Set(settings::wornSkin, 0);
    Tour::press("btnMainCity");
}
TOUR_STOP("city-store", 104) { Tour::press("btnStore"); }
TOUR_STOP("city-role", 105) { Tour::press("btnRole"); }
TOUR_STOP("city-buildings", 106) { Tour::press("btnPerform"); }
TOUR_STOP("city-bag", 107) {
    // Gives ids 18 to 57 different counts, three times the id: 54 of item 18, 171 of item 57.
    for (int item = 18; item < 58; ++item) ItemMng::SetItem(item, item * 3, false);
    open(panels::bag);
}
TOUR_STOP("city-bag-note", 108, 0.5f) {
    if (Object* const bag = GameMng::GetPanel(panels::bag))
        bag->findInChildren<AwardItemView>()->find<Button>()->click();
}
TOUR_STOP("city-gain", 109, 1.1f) {
    GameMng::ClearPanels();
    Tour::press("btnCombat");
    ItemMng::AddItem(items::gold, 120, sources::chest, true);
}
TOUR_STOP("stage", 110, 2.0f) {
    GameMng::ClearPanels();
    // Also writes back the progress that "city-town" had changed to 123.
    openCity(32);
}
TOUR_STOP("stage-open", 111) {
    GameMng::ClearPanels();
    Tour::press("lv31");
}
TOUR_STOP("stage-chest", 112) { Tour::press("boxCtrl"); }
TOUR_STOP("stage-starts", 113, 2.0f) {
    // Set to a fixed 30, so that the start doesn't depend on what earlier stops spent or gave.
    ItemMng::SetItem(items::stamina, 30, false);
    Tour::press("btnPlayerGame");
}
