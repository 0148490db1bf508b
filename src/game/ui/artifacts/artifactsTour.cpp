/*
 * Sets up the states in which the artifact panels are to be seen, one stop after the other. The
 * stops build on each other: several just press a button in the panel that an earlier one opened,
 * or use the artifacts it left in the save, so their order and their GoBack() calls belong
 * together. Those that need a fresh start call ClearPanels().
 */
#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/names/boxes.h"
#include "game/core/names/items.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/settings/artifacts.h"
#include "game/core/names/settings/bags.h"
#include "game/core/parts/MyScrollView.h"
#include "game/core/tour/Tour.h"
#include "game/growth/ArtiManager.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"

namespace {
constexpr int quill = 1;

void own(int count) {
    for (const SaveArtiTable& artifact : ArtiManager::GetRandomArti(count, 0, 0, 0))
        ArtiManager::AddArti(artifact, 0);
}

// Four of one suit.
void fitAll() {
    // Takes artifact rows 7, 8, 9 and 9. Three are fitted to the tower, the fourth stays loose in
    // the bag.
    for (int part = 1; part <= 4; ++part) {
        SaveArtiTable artifact = ArtiManager::CreateArti(part < 3 ? 6 + part : 9, 6 - part, 5, 9 - 2 * part,
                                                         "7|4|38,3|3|0.3,10|2|-0.4");
        ArtiManager::AddArti(artifact, 0);
        if (part < 4) ArtiManager::SetTowerAtri(quill, part, artifact.Id);
    }
}

void press(std::string_view name) {
    // A name that isn't in the scene is passed over; one that is must have a Button.
    if (Object* const found = sceneRoot().descendant(name)) found->find<Button>()->click();
}
}  // namespace

TOUR_STOP("artifacts-none", 270) { open(panels::artifacts, quill, 4); }
// The last one in the bag belongs to the tower before.
TOUR_STOP("artifacts-elsewhere", 270) {
    GameMng::ClearPanels();
    fitAll();
    open(panels::artifacts, quill + 1, 4);
    // Gives the new panel time to fill its list before a cell is taken from it.
    World::current().run(0.1f);
    const MyScrollView* const bag = sceneRoot().descendant("myScrollView")->find<MyScrollView>();
    bag->GetItemByIdx(3)->find<Button>()->click();
}
TOUR_STOP("artifacts", 271) {
    GameMng::ClearPanels();
    own(20);
    // The mark is set between the two batches, so the last two artifacts come after what was seen.
    CacheUserData::UpdateLastArtifactSeen(SettingMng::Get(settings::lastArtifact));
    own(2);
    open(panels::artifacts, quill, 4);
}
TOUR_STOP("artifacts-break-up", 272) {
    press("btnDecompose");
    press("btnAllSelect");
}
TOUR_STOP("artifacts-full", 273) {
    GameMng::ClearPanels();
    own(3000);
    CacheUserData::UpdateLastArtifactSeen(SettingMng::Get(settings::lastArtifact));
    open(panels::artifacts, quill, 3);
}
TOUR_STOP("artifacts-filter", 274) { press("btnSort"); }
TOUR_STOP("artifacts-suits", 275) { press("btnSuits"); }
TOUR_STOP("artifacts-unwanted", 276) {
    GameMng::GoBack();
    GameMng::GoBack();
    press("btnAutoDecompose");
}
TOUR_STOP("artifacts-upgrade", 277) {
    GameMng::GoBack();
    for (const int item : {items::gold, items::artifactPolish}) ItemMng::SetItem(item, 2000, false);
    press("btnUpgrade");
}
TOUR_STOP("artifacts-upgraded", 278, 1.5f) {
    // Takes the first artifact in the save, which exists thanks to the stops before.
    const int seq = ExcelDB::Instance().SaveArtiTable().begin().operator*().Id;
    GameMng::GoBack();
    ArtiManager::EntryUpgrade(seq, 2);
}
TOUR_STOP("artifacts-boxes-none", 279) {
    GameMng::ClearPanels();
    open(panels::artifactBoxes);
}
TOUR_STOP("artifacts-boxes", 280) {
    // Makes 189 points, and below a round that began exactly one day ago; the panel stays open
    // from the stop before.
    SettingMng::Set(settings::artifactPoints, 12 * 15 + 9);
    SettingMng::Set(settings::artifactRoundStart, TimeMng::Now() - TimeMng::daySeconds);
}
TOUR_STOP("artifacts-chances", 281) { press("btnRandDetails"); }
TOUR_STOP("artifacts-box-opens", 282, 3.0f) {
    GameMng::GoBack();
    press("btnTen");
}
TOUR_STOP("artifacts-wished", 283) {
    GameMng::ClearPanels();
    // Three boxes, as the number to open is offered for more than one.
    ItemMng::SetItem(items::chosenArtifactBox, 3, false);
    open(panels::chooseArtifact);
}
// Another one than the tower has there.
TOUR_STOP("artifacts-instead", 284) {
    GameMng::ClearPanels();
    // Without this the bag would still hold the thousands of earlier artifacts.
    ExcelDB::Instance().SaveArtiTable().clear();
    fitAll();
    own(20);
    open(panels::artifacts, quill, 3);
    World::current().run(0.1f);
    sceneRoot().descendant("myScrollView")->findAllInChildren<Button>()[1]->click();
}
