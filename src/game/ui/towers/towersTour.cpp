/*
 * Registers stops that lead the game through the screens of towers, dragon and techs, by turning
 * to a tab, opening a panel, firing an event or pressing a button. No stop takes back the
 * settings, items or levels that it sets, so what a later one finds depends on those that ran
 * before. Some clear the open panels first.
 */
#include "engine/ui/Toggle.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/PlayerSave.h"
#include "game/configdb/saveTables.h"
#include "game/core/names/events/city.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/panels/towers.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sources.h"
#include "game/core/names/techs.h"
#include "game/core/tour/Tour.h"
#include "game/growth/ArtiManager.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

namespace {
// A tab that isn't in the scene is passed over; one that is there has to carry a Toggle.
void turnTo(const char* tab) {
    if (Object* const found = sceneRoot().descendant(tab)) found->find<Toggle>()->setOn(true);
}
void own(int gold, int bricks, int sweets) {
    ItemMng::SetItem(items::gold, gold, false);
    ItemMng::SetItem(items::techStone, bricks, false);
    ItemMng::SetItem(items::dragonSweet, sweets, false);
}
}  // namespace

// The first evening, and a month later.
TOUR_STOP("site-first", 600, 2.0f) {
    SettingMng::Set(settings::highestStageOrder, 5);
    SettingMng::Set(settings::highestStage, 5);
    own(6'000, 20, 30);
    Tour::press("btnPerform");
}
TOUR_STOP("site-towers", 601, 2.0f) {
    GameMng::ClearPanels();  // news had come
    turnTo("toggTower");
}
// No stop gives this tower a level: the loop in the next one ends at 6.
TOUR_STOP("site-tower-closed", 602, 2.0f) { fire(events::towerTouched, 7); }
TOUR_STOP("site-month", 603, 2.0f) {
    SettingMng::Set(settings::highestStageOrder, 20);
    // Levels 31, 26, 21, 16, 11 and 6 for towers 1 to 6.
    for (int tower = 1; tower <= 6; ++tower) TowerMng::SetLevel(tower, 36 - 5 * tower);
    TowerMng::SetTechLevel(techs::tallerLadders, 3);
    SettingMng::Set(settings::playerLevel, 24);
    for (const SaveArtiTable& antique : ArtiManager::GetRandomArti(8, 0, 5, 3))
        ArtiManager::AddArti(antique, sources::spent);
    // Ids are counted on from the first antique saved: if that is 11, part 3 gets 14 and part 4
    // gets 15. The table must hold a row by now, so this comes after the antiques are added.
    for (const int part : {3, 4})
        ArtiManager::SetTowerAtri(1, part, (*ExcelDB::ownSave().saveArtiTable.begin()).Id + part);
    // Comes once levels, tech and antiques are all set, and before the tower is touched.
    TowerMng::RefreshTowerAttr();
    own(125'400, 60, 34);
    fire(events::towerTouched, 1);
}
TOUR_STOP("site-raised", 604, 0.3f) { Tour::press("btnUpgrade"); }
TOUR_STOP("site-kettle", 605, 2.0f) {
    SettingMng::Set(settings::dragonLevel, 22);
    turnTo("toggDragon");
}
TOUR_STOP("site-kettle-dressed", 605, 0.4f) {
    // Goes back from 22 before the button is pressed, so the press starts from level 9.
    SettingMng::Set(settings::dragonLevel, 9);
    Tour::press("btnUpGrade");
}
TOUR_STOP("site-kettle-skill", 606) { open(panels::dragonSkill, 2); }
TOUR_STOP("site-ideas", 607, 2.0f) {
    GameMng::ClearPanels();
    // Tech 10 isn't in this list, so its card is opened without a level from here, unlike that of
    // tech 2.
    for (const int tech : {2, 3, 4, 7, 8, 9}) TowerMng::SetTechLevel(tech, 1);
    turnTo("toggTech");
}
TOUR_STOP("site-idea", 608) { open(panels::tech, 2); }
TOUR_STOP("site-idea-card", 608) {
    GameMng::ClearPanels();
    open(panels::tech, 10);
}
TOUR_STOP("site-ideas-back", 609) {
    GameMng::ClearPanels();
    open(panels::techReset);
}
TOUR_STOP("site-other", 610, 2.0f) {
    GameMng::ClearPanels();
    open(panels::tower, 1, 0);
}
TOUR_STOP("site-values", 611) {
    GameMng::ClearPanels();
    open(panels::towerAttributes);
}
