/*
 * Registers tour stops 860 to 877, which write saved values and then open the pass, gift and
 * discount panels to show them in a chosen state. The stops form a chain: several neither clear
 * nor open anything and work on the panel that the stop before them left on screen. Moving or
 * dropping one therefore changes what the following ones show.
 */
#include "game/core/names/offers.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/panels/tasks.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/settings/passes.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/recharges.h"
#include "game/core/names/stats/battles.h"
#include "game/core/tour/Tour.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/Tabs.h"

namespace {
// The list of Seven Polite Days has tabs of its own.
Tabs& thumbTabs() {
    // Goes down from the events panel through "places", so the tabs found are those inside the
    // list and not the outer ones that share the name "togs".
    return *GameMng::GetPanel(panels::events)->descendant("places")->descendant("togs")->find<Tabs>();
}

// A panel with "togs" must already be open, since the tabs found are used at once without a null
// check.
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
    for (int step = 1; step <= 6; ++step) SettingMng::Set(settings::levelPassReward(0, step), 1);
    open(panels::passes);
}
TOUR_STOP("pass-bought", 862) {
    // Nothing is opened here: the passes panel from the stop before is still up when both tiers
    // are set.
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
    // The runs are recorded before tab 3 opens, in the panel that "pass-road" opened.
    StatMng::Record(stats::petRuns, 400);
    openPassTab(3);
}

// ---- what is given for purchases ----

TOUR_STOP("pass-polite-waits", 866) {
    GameMng::ClearPanels();
    SettingMng::Set(settings::rechargeWeekEnd, TimeMng::NextDay() + 3 * TimeMng::daySeconds);
    // Entries 1, 3 and 4 get amounts and entry 2 gets none, so the list shows unlike rows side by
    // side.
    SettingMng::Set(settings::rechargeWeekPaid(1), 1200);
    SettingMng::Set(settings::rechargeWeekPaid(3), 99);
    SettingMng::Set(settings::rechargeWeekPaid(4), 50);
    SettingMng::SetFlag(settings::rechargeWeekClaims, 1, true);
    SettingMng::Set(settings::rechargeDays, 2);
    SettingMng::Set(settings::rechargeDaysHigh, 1);
    open(panels::events);
}
TOUR_STOP("pass-polite", 867) { thumbTabs().open(1); }
TOUR_STOP("pass-polite-more", 868) { openPassTab(1); }
TOUR_STOP("pass-shelf", 869) {
    GameMng::ClearPanels();
    // Puts the first entry exactly one day back, and before the panel opens.
    SettingMng::Set(settings::firstEntry, TimeMng::Now() - TimeMng::daySeconds);
    SettingMng::Set(settings::rechargeAmount, 12);
    SettingMng::SetFlag(settings::rechargeSteps, 1, true);
    open(panels::rechargeRewards);
}
TOUR_STOP("pass-shelf-packs", 870) { openPassTab(1); }
TOUR_STOP("pass-relay", 871) {
    GameMng::ClearPanels();
    open(panels::relayGift);
}
TOUR_STOP("pass-relay-later", 872) {
    GameMng::ClearPanels();
    for (const int flag : {1, 2, 3, 20, 4, 5}) SettingMng::SetFlag(settings::relayGifts, flag, true);
    open(panels::relayGift);
}
TOUR_STOP("pass-siskin", 873) {
    GameMng::ClearPanels();
    open(panels::superGift);
}
TOUR_STOP("pass-siskin-bought", 874) {
    SettingMng::AddIapCount(offers::superGift(1));
    Tour::press("btnRight");
}
TOUR_STOP("pass-table", 875) {
    GameMng::ClearPanels();
    open(panels::discounts);
}
TOUR_STOP("pass-always", 876) { openPassTab(3); }
TOUR_STOP("pass-always-bought", 877) {
    SettingMng::Set(settings::epicGemBought, 1);
    // Times are in seconds, so this lies 50 minutes back.
    SettingMng::Set(settings::heroSwordTime, TimeMng::Now() - 3000);
}
