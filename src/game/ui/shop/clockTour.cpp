/*
 * Tour stops that open panels bound to time while the clock reads below zero, and a last one with
 * the clock back and the month card run out. The first stop shifts TimeMng::deltaSeconds and the
 * last one clears it, so those between rely on being run in the order of their numbers.
 */
#include "engine/ui/ScrollView.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/panels/gifts.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/panels/tasks.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/recharges.h"
#include "game/core/tour/Tour.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/Tabs.h"

// What depends on time, while nobody knows what time it is, and once it is over.
namespace {
// Taking away Now() alone would leave 0; the further day brings it below zero. With deltaSeconds
// counted into Now(), 1000000 becomes -86400.
void loseClock() { TimeMng::deltaSeconds -= TimeMng::Now() + TimeMng::daySeconds; }
void findClock() { TimeMng::deltaSeconds = 0; }

// type_identity_t keeps the facts out of deduction: their types come from the panel alone, and the
// arguments convert to them.
template <class... Facts>
void showAtAnyTime(const Panel<Facts...>& panel, std::type_identity_t<Facts>... facts) {
    GameMng::ClearPanels();
    open(panel, std::move(facts)...);
}
}  // namespace

TOUR_STOP("timeless-cards", 880) {
    // These are written before the clock is lost, because they reckon from Now(). Afterwards,
    // twelve days ahead would come to only eleven days above zero.
    SettingMng::AddIapCount(offers::monthCard);
    SettingMng::Set(settings::monthCardEnd, TimeMng::Now() + 12 * TimeMng::daySeconds);
    SettingMng::Set(settings::firstRechargeStart(0), TimeMng::Now());
    SettingMng::Set(settings::firstRechargeDays(0), 1);
    loseClock();
    showAtAnyTime(panels::noAdverts, false);
}
TOUR_STOP("timeless-welcome", 881) { showAtAnyTime(panels::firstRecharge); }
TOUR_STOP("timeless-tea", 882) { showAtAnyTime(panels::dailyGifts); }
TOUR_STOP("timeless-discounts", 883) { showAtAnyTime(panels::discounts); }
TOUR_STOP("timeless-wheel", 884) { showAtAnyTime(panels::events); }
// Opens no panel itself: it turns to tab 1 of the events panel that the stop before has opened.
TOUR_STOP("timeless-polite", 885) {
    GameMng::GetPanel(panels::events)->descendant("places")->descendant("togs")->find<Tabs>()->open(1);
}
TOUR_STOP("timeless-thanks", 886) { showAtAnyTime(panels::rechargeRewards); }
TOUR_STOP("timeless-siskin", 887) { showAtAnyTime(panels::superGift); }
TOUR_STOP("timeless-drawers", 888) { showAtAnyTime(panels::treasure); }
TOUR_STOP("timeless-store", 889, 1.5f) {
    GameMng::ClearPanels();
    Tour::press("btnStore");
}
// Needs the store from the stop before, or there is no roll to find.
TOUR_STOP("timeless-shelf", 890) {
    ScrollView& roll = *sceneRoot().descendant("roll")->find<ScrollView>();
    roll.showPart(*roll.object().descendant("variety")->find<UiRect>());
}
// The clock comes back first, so that the card's end lies one day before the real time.
TOUR_STOP("card-expired", 891) {
    findClock();
    SettingMng::Set(settings::monthCardEnd, TimeMng::Now() - TimeMng::daySeconds);
    showAtAnyTime(panels::noAdverts, false);
}
