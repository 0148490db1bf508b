/*
 * Defines the stops of a tour through the offer panels. A stop usually writes the settings that a
 * panel reads and then opens it, or changes only the save or the tab beneath a panel that an
 * earlier stop opened. The stops therefore build on one another, and their order matters. The
 * settings written stay in the save for those that follow.
 */
#include "engine/ui/Button.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/settings/dailyGifts.h"
#include "game/core/names/settings/discounts.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/recharges.h"
#include "game/core/tour/Tour.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/Tabs.h"

namespace {
// type_identity_t keeps the facts out of type deduction, so the panel alone fixes their types and
// a plain 2 is converted to what the panel expects.
template <class... Facts>
void show(const Panel<Facts...>& panel, std::type_identity_t<Facts>... facts) {
    GameMng::ClearPanels();
    open(panel, std::move(facts)...);
}

void openTab(int tab) {
    // Does nothing if the object named togs carries no Tabs.
    if (Tabs* const tabs = sceneRoot().descendant("togs")->find<Tabs>()) tabs->open(tab);
}

// Bought that many days ago, and so many of its days are taken.
void ownWelcomeGift(int gift, int daysAgo, int taken) {
    // The start is moved back by whole days: with daysAgo at 5 it lies five times daySeconds
    // before now.
    SettingMng::Set(settings::firstRechargeStart(gift), TimeMng::Now() - daysAgo * TimeMng::daySeconds);
    SettingMng::Set(settings::firstRechargeDays(gift), taken);
}
}  // namespace

TOUR_STOP("offers-doors", 570) {
    GameMng::ClearPanels();
    SettingMng::Set(settings::highestStageOrder, 40);
    Tour::press("btnCombat");
    Tour::press("btnOffers");
}

TOUR_STOP("offers-welcome", 571) { show(panels::firstRecharge); }
// This stop and the next three only rewrite the gift's start and days taken. They open nothing and
// count on the panel from offers-welcome.
TOUR_STOP("offers-welcome-bought", 572) { ownWelcomeGift(0, 0, 0); }
TOUR_STOP("offers-welcome-waits", 573) { ownWelcomeGift(0, 0, 1); }
TOUR_STOP("offers-welcome-late", 574) { ownWelcomeGift(0, 5, 1); }
TOUR_STOP("offers-welcome-over", 575) { ownWelcomeGift(0, 5, 3); }

TOUR_STOP("offers-running", 576) {
    // The three kinds get their start written just before the panel opens, so it finds them all
    // freshly begun.
    for (int kind = 0; kind < 3; ++kind) SettingMng::Set(settings::triggerOfferStart(kind), TimeMng::Now());
    show(panels::runningOffers);
}
TOUR_STOP("offers-running-next", 577) { Tour::press("btnRight"); }
TOUR_STOP("offers-started", 578) { show(panels::startedOffer, 2); }
TOUR_STOP("offers-defeat", 579) {
    SettingMng::Set(settings::failureOffer, TimeMng::Now());
    show(panels::defeatOffer);
}
TOUR_STOP("offers-luggage", 580) {
    SettingMng::Set(settings::highestStage, 40);
    show(panels::stageAdvice);
}
TOUR_STOP("offers-help", 581) { show(panels::helpGift); }

TOUR_STOP("offers-halves", 582) { show(panels::discounts); }
// Needs the discounts panel that the stop before has opened, as does the next stop with its tab 2.
TOUR_STOP("offers-today", 583) { openTab(1); }
TOUR_STOP("offers-week", 584) {
    SettingMng::Set(settings::discountAdverts(2), 1);
    SettingMng::SetFlag(settings::discountsOfWeek, 4, true);
    openTab(2);
}
TOUR_STOP("offers-choice", 585) {
    for (Button* button : sceneRoot().findAllInChildren<Button>()) {
        // Several buttons may bear this name; returning at once presses just the first one found.
        if (button->name() == "btnChoose") return button->click();
    }
}
TOUR_STOP("offers-halves-week", 586) {
    for (int flag = 1; flag <= 3; ++flag) SettingMng::SetFlag(settings::discountsBought, flag, true);
    // Puts the end five days ahead, so the week is still running when the panel is opened anew.
    SettingMng::Set(settings::discountWeekEnd, TimeMng::Now() + 5 * TimeMng::daySeconds);
    show(panels::discounts);
}

TOUR_STOP("offers-tea", 587) {
    // Leaves 7000 seconds, a little under two hours, on the countdown.
    SettingMng::Set(settings::dailyGiftsEnd, TimeMng::Now() + 7000);
    SettingMng::Set(settings::streakDays, 3);
    show(panels::dailyGifts);
}
TOUR_STOP("offers-tea-begun", 588) {
    // Gifts 0 and 2 are set while 1 is left alone, so the panel shows both conditions side by
    // side.
    SettingMng::Set(settings::dailyGift(0), 1);
    SettingMng::Set(settings::dailyGift(2), 1);
    SettingMng::Set(settings::streakChest(0), 1);
}
// An end ten seconds in the past makes the open panel deal with a time that has run out.
TOUR_STOP("offers-tea-over", 589) { SettingMng::Set(settings::dailyGiftsEnd, TimeMng::Now() - 10); }
TOUR_STOP("offers-thoughts", 590) { show(panels::dailyGiftsPage, 1); }
