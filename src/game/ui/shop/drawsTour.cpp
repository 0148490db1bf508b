#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Tour.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/parcels.h"

namespace {
void own(int item, int count) { ItemMng::SetItem(item, count, false); }

void press(const char* name) {
    if (Object* const found = sceneRoot().descendant(name)) found->find<Button>()->click();
}

void openStore() {
    GameMng::ClearPanels();
    press("btnStore");
}
}  // namespace

// The first gold parcel is a present, and jewels come later.
TOUR_STOP("store-first", 360, 1.5f) {
    SettingMng::Set(settings::goldDrawGuided, 0);
    SettingMng::Set(settings::highestStageOrder, 1);
    for (const int ticket : {items::normalDrawTicket, items::goldDrawTicket, items::gemDrawTicket})
        own(ticket, 0);
    own(items::diamonds, 100);
    openStore();
}
TOUR_STOP("draw-first", 361, 3.0f) { press("btnGoldParcel"); }
TOUR_STOP("store", 362) {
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
