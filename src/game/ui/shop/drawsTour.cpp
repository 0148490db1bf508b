/*
 * Tour stops for the store and for drawing parcels. They set tickets, diamonds and settings to
 * fixed figures where the picture depends on them, then open a panel or press a button. Some build
 * on the stop before: draw-first presses a button of the store that store-first opened, and
 * store-scrolled moves the one left by store, so the order of the numbers matters.
 */
#include "engine/ui/ScrollView.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/settings/draws.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/settings/progress.h"
#include "game/core/tour/Tour.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/parcels.h"
#include "game/ui/guide/GuideMng.h"

namespace {
// Sets the count instead of adding to it, so the figures do not depend on what was owned before.
void own(int item, int count) { ItemMng::SetItem(item, count, false); }

void openStore() {
    GameMng::ClearPanels();
    Tour::press("btnStore");
}
}  // namespace

// The first gold parcel is a present, and jewels come later.
TOUR_STOP("store-first", 360, 1.5f) {
    // All values are written before openStore, so the store is first drawn with them.
    SettingMng::Set(settings::goldDrawGuided, 0);
    SettingMng::Set(settings::highestStageOrder, 1);
    for (const int ticket : {items::normalDrawTicket, items::goldDrawTicket, items::gemDrawTicket})
        own(ticket, 0);
    own(items::diamonds, 100);
    openStore();
}
TOUR_STOP("draw-first", 361, 3.0f) { Tour::press("btnGoldParcel"); }
TOUR_STOP("draw-finger", 361, 1.5f) {
    // Shares its number with draw-first, and clears away the panels left from there before opening
    // its own.
    GuideMng::Instance().stepAside();
    GameMng::ClearPanels();
    own(items::goldDrawTicket, 23);
    open(panels::equipDraw);
}
TOUR_STOP("store", 362) {
    // Overwrites what store-first has set: the stage order goes from 1 to 40 and the diamonds from
    // 100 to 1284.
    SettingMng::Set(settings::highestStageOrder, 40);
    SettingMng::Set(settings::normalDrawsToday, 3);
    SettingMng::Set(settings::goldDrawPity, 6);
    own(items::goldDrawTicket, 23);
    own(items::gemDrawTicket, 35);
    own(items::diamonds, 1284);
    openStore();
}
TOUR_STOP("store-scrolled", 363) {
    sceneRoot().descendant("roll")->find<ScrollView>()->showPart(
        *sceneRoot().descendant("btnJewelParcel")->find<UiRect>());
}
TOUR_STOP("draw-ten", 364, 7.0f) {
    GameMng::ClearPanels();
    // The ten results are written out instead of drawn by chance, so the stop looks the same on
    // each run. 2|20|3 is in the list twice, which covers a duplicate.
    open(panels::drawEffect, parcels::Gold,
         {"2|13|2", "2|20|3", "2|8|2", "2|26|4", "2|1|2", "2|20|3", "2|15|2", "2|9|3", "2|2|5", "2|32|2"},
         false, false);
}
TOUR_STOP("draw-jewel", 365, 4.0f) {
    GameMng::ClearPanels();
    // This entry has four parts, where those of the other draws have three.
    open(panels::drawEffect, parcels::Jewel, {"4|2|2|5"}, false, false);
}
TOUR_STOP("draw-velvet", 366, 0.9f) {
    GameMng::ClearPanels();
    open(panels::drawEffect, parcels::Velvet, {"2|14|4"}, false, false);
}
TOUR_STOP("draw-at-once", 367) {
    GameMng::ClearPanels();
    // The only one of the drawEffect stops here whose first flag is true.
    open(panels::drawEffect, parcels::Brown, {"2|13|1", "2|20|2", "2|8|1"}, true, false);
}
TOUR_STOP("gear-parcels", 368) {
    GameMng::ClearPanels();
    // Takes back the 3 draws that the store stop has set, so the panel opens with none made today.
    SettingMng::Set(settings::normalDrawsToday, 0);
    open(panels::equipDraw);
}
TOUR_STOP("jewel-parcels", 369) {
    GameMng::ClearPanels();
    open(panels::gemDraw);
}
