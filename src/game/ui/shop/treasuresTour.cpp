/*
 * Registers tour stops 840 to 856, which show the Cake Wheel, Lost Property, the panels for its
 * keys and a few neighbours in chosen states. Most write counters, flags and balances first and
 * then open a fresh panel through showTreasure. Others press a button or change the save under a
 * panel that is already open, so they depend on the stop before them.
 */
#include "game/core/names/items.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/panels/tasks.h"
#include "game/core/names/settings/adverts.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/tickets.h"
#include "game/core/tour/Tour.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/treasureBoard.h"
#include "game/ui/parts/Tabs.h"

namespace {
// A template, so that it accepts panels whatever their Facts are. It passes none of them on, so
// the panel must be one that opens without any.
template <class... Facts>
void showTreasure(const Panel<Facts...>& panel) {
    GameMng::ClearPanels();
    open(panel);
}
}  // namespace

// ---- the Cake Wheel ----

TOUR_STOP("treasures-wheel-new", 840) {
    GameMng::IsGuanYingActive();
    showTreasure(panels::events);
}
TOUR_STOP("treasures-wheel", 841) {
    SettingMng::Set(settings::wheelDraws, 18);
    SettingMng::Set(settings::wheelDrawsToday, 3);
    SettingMng::SetFlag(settings::lastingFlags, settings::lastingFlag::wheelChest(0), true);
    showTreasure(panels::events);
}
TOUR_STOP("treasures-wheel-turns", 842, 5.0f) { Tour::press("btnPlay"); }
TOUR_STOP("treasures-wheel-tired", 843) {
    // Raises the day's draws from the 3 set two stops earlier and opens the panel afresh to show
    // it.
    SettingMng::Set(settings::wheelDrawsToday, 5);
    showTreasure(panels::events);
}
TOUR_STOP("treasures-wheel-help", 844) { Tour::press("btnHelp"); }

// ---- Lost Property ----

TOUR_STOP("treasures-board-first", 845) {
    SettingMng::Set(settings::firstEntry, TimeMng::Now() - TimeMng::daySeconds);
    ItemMng::SetItem(items::treasureKey, 7, false);
    showTreasure(panels::treasure);
}
TOUR_STOP("treasures-board", 846) {
    // Places count from 0 but their flags from 1, so places 1, 3 and 4 set flags 2, 4 and 5.
    for (const int place : {1, 3, 4}) SettingMng::SetMizangFlag(place + 1, true);
    treasureBoard::wishFor("1|48|1");
    showTreasure(panels::treasure);
}
TOUR_STOP("treasures-board-looks", 847, 1.0f) {
    // Tops up the 7 keys from "treasures-board-first" before the draw.
    ItemMng::SetItem(items::treasureKey, 40, false);
    Tour::press("btnDraw");
}
TOUR_STOP("treasures-board-found", 848) { Tour::press("hurry"); }
TOUR_STOP("treasures-board-refill", 849) {
    showTreasure(panels::treasure);
    // Set after the panel has opened, unlike the flags above, so the change happens in front of an
    // open board.
    SettingMng::SetMizangFlag(treasureBoard::chest + 1, true);
}
TOUR_STOP("treasures-board-empty", 850) {
    // The chest has the highest number and is included, so no place is left out.
    for (int place = 0; place <= treasureBoard::chest; ++place) SettingMng::SetMizangFlag(place + 1, true);
}
// Needs the treasure panel from the stops before; its tabs are called "toggles" here, not "togs".
TOUR_STOP("treasures-keys", 851) { sceneRoot().descendant("toggles")->find<Tabs>()->open(1); }
TOUR_STOP("treasures-keys-taken", 852) {
    // Uses up several sources at once while their tab is open: the advert, a crown, the keys for
    // diamonds and the key rings.
    SettingMng::SetFlag(settings::dayFlags, settings::dayFlag::treasureKeyAdvert, true);
    SettingMng::AddIapCount(offers::crown(1));
    SettingMng::AddIapCount(offers::crown(2));
    SettingMng::SetFlag(settings::treasureCrowns, 1, true);
    SettingMng::Set(settings::treasureKeysBought, 30);
    SettingMng::Set(settings::treasureKeyRings, 3);
}
TOUR_STOP("treasures-keys-buy", 853) {
    // Three fewer than the 30 set by the stop before, so that some can be bought again.
    SettingMng::Set(settings::treasureKeysBought, 27);
    // The balance has to be there before the panel opens, because the choice of number is limited
    // by what is affordable.
    ItemMng::SetItem(items::diamonds, 1000, false);
    showTreasure(panels::treasureKeys);
}
TOUR_STOP("treasures-board-help", 854) {
    SettingMng::Set(settings::treasureBoard, 0);
    showTreasure(panels::treasureHelp);
}

TOUR_STOP("treasures-code", 855) { showTreasure(panels::giftCode); }
TOUR_STOP("treasures-doors", 856) {
    GameMng::ClearPanels();
    // Written before the press, so that what opens behind the button already sees this stage.
    SettingMng::Set(settings::highestStageOrder, 40);
    Tour::press("btnCombat");
}
