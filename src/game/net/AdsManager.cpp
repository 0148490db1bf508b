/*
 * Shows one rewarded advertisement at a time and tells the caller by one of two calls how it
 * ended. If none is ready, a routine waits until the phone has one and then says so.
 */
#include "game/net/AdsManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "engine/platform/Device.h"
#include "engine/platform/Phone.h"
#include "game/core/Util.h"
#include "game/core/names/stats/shop.h"
#include "game/core/names/tips/payments.h"
#include "game/player/StatMng.h"

COMPONENT(AdsManager);

namespace {
// In seconds: it looks after 2, then after 4 more, and so on up to 64, where the pause stays.
constexpr double shortestPause = 2.0, longestPause = 64.0;

void countRevenue() {
    const Phone::Impression shown = Phone::lastImpression();
    StatMng::Record(stats::advertRevenue, shown.revenue);
    // The statistic above takes the revenue as it comes, the event takes dollars: 125 becomes
    // 0.0125.
    Device::record("ad_impression", {{"ad_platform", shown.platform},
                                     {"ad_source", shown.network},
                                     {"ad_unit_name", shown.unit},
                                     {"ad_format", shown.format},
                                     {"value", fmt::format("{:.4f}", shown.revenue / 10000.0)},
                                     {"currency", "USD"}});
}
}  // namespace

void AdsManager::ShowAd(OwnedCall<> callback, OwnedCall<> failCallback) {
    // Sets the flag and asks for its old value in one step: a second request fails at once and
    // leaves the first alone.
    if (std::exchange(isShowing, true)) return failCallback();
    const auto settle = [=, this](Phone::Advertisement end) {
        // Free again before the callbacks run, so that one of them may ask for the next
        // advertisement.
        isShowing = false;
        if (end == Phone::Advertisement::NotReady) {
            Util::ShowTip(tips::noAdvertNow);
            // The flag stays up while a routine waits, so further failures don't start a second
            // one.
            if (!std::exchange(noAdsWarn, true)) start(awaitNext());
        } else {
            countRevenue();
        }
        // One that was shown but not rewarded has its revenue counted, yet the caller hears of a
        // failure.
        const bool isEarned = end == Phone::Advertisement::Rewarded;
        if (isEarned) StatMng::Record(stats::advertRewards, 1);
        isEarned ? callback() : failCallback();
    };
    Phone::current().showRewardedAdvertisement({this, settle});
}

Routine AdsManager::awaitNext() {
    double pause = shortestPause;
    do {
        co_await waitSeconds(pause);
        pause = std::min(2.0 * pause, longestPause);
    } while (!Phone::hasAdvertisement());
    // Lowered only here, so that the next failure can start the waiting anew.
    noAdsWarn = false;
    Util::ShowTip(tips::advertReady);
}
