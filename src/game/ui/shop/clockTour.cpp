#include "engine/ui/ScrollView.h"
#include "game/core/Tour.h"
#include "game/core/names/offers.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"

// What depends on time, while nobody knows what time it is, and once it is over.
namespace {
void loseClock() { TimeMng::deltaSeconds -= TimeMng::Now() + 86400; }
void findClock() { TimeMng::deltaSeconds = 0; }

template <class... Facts>
void showAtAnyTime(const Panel<Facts...>& panel, std::type_identity_t<Facts>... facts) {
    GameMng::ClearPanels();
    open(panel, std::move(facts)...);
}
}  // namespace

TOUR_STOP("timeless-cards", 860) {
    SettingMng::AddIapCount(offers::monthCard);
    SettingMng::Set(settings::monthCardEnd, TimeMng::Now() + 12 * 86400);
    SettingMng::Set(settings::firstRechargeStart(0), TimeMng::Now());
    SettingMng::Set(settings::firstRechargeDays(0), 1);
    loseClock();
    showAtAnyTime(panels::noAdverts, false);
}
TOUR_STOP("timeless-welcome", 861) { showAtAnyTime(panels::firstRecharge); }
TOUR_STOP("timeless-tea", 862) { showAtAnyTime(panels::dailyGifts); }
TOUR_STOP("timeless-discounts", 863) { showAtAnyTime(panels::discounts); }
TOUR_STOP("timeless-wheel", 864) { showAtAnyTime(panels::events); }
TOUR_STOP("timeless-drawers", 865) { showAtAnyTime(panels::treasure); }
TOUR_STOP("timeless-store", 866, 1.5f) {
    GameMng::ClearPanels();
    Tour::press("btnStore");
}
TOUR_STOP("timeless-shelf", 867) {
    ScrollView& roll = *sceneRoot().descendant("roll")->find<ScrollView>();
    roll.showPart(*roll.object().descendant("variety")->find<UiRect>());
}
TOUR_STOP("card-expired", 868) {
    findClock();
    SettingMng::Set(settings::monthCardEnd, TimeMng::Now() - 86400);
    showAtAnyTime(panels::noAdverts, false);
}
