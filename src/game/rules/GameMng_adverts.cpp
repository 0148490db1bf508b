/*
 * Decides whether an advert may be watched, who gets the reward without one, and when the month
 * without adverts is offered. WatchAds builds the reward once and passes it down one of several
 * paths: at once for those who are spared adverts, for a ticket, or after the SDK has played an
 * advert. What the player chose earlier can replace the question between ticket and advert. Only
 * the path through a played advert leads on to CheckMonthCardShow.
 */
#include "game/core/Config.h"
#include "game/core/EventRecord.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/settings/adverts.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/stats/shop.h"
#include "game/core/names/tickets.h"
#include "game/core/names/tips/payments.h"
#include "game/net/SdkMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/rules/GameMng.h"

bool GameMng::IsAdsReady(bool isInGame) {
    // With a limit of 5, a count of 4 still allows one more and a count of 5 refuses. WatchAds
    // raises the count only with isRecord.
    return isInGame || StatMng::Get(stats::advertsWatched, StatType::Day) < Config::DailyAdsCount;
}

void GameMng::WatchAds(OwnedCall<> cb, std::string_view adSrc, bool checkDaily, bool isRecord,
                       OwnedCall<> failCb) {
    if (checkDaily && !IsAdsReady(false)) {
        Util::ShowTip(tips::noMoreAdverts);
        return failCb();
    }
    EventRecord::TrackEvent("button_click", "name", "广告-" + std::string(adSrc));
    // The paths below each keep a copy of this, since the prompt or the advert may answer after
    // the call has returned.
    const auto reward = [cb = std::move(cb), isRecord] {
        cb();
        if (isRecord) StatMng::Record(stats::advertsWatched, 1);
    };
    // These players skip the advert, but with isRecord the reward still counts towards today's
    // limit.
    if (ItemMng::ItemCount(items::adFree) > 0 || IsMonthCardValid()) return reward();

    const auto watch = [reward, failCb, source = std::string(adSrc)] {
        const auto watched = [reward] {
            reward();
            CheckMonthCardShow();
        };
        SdkMng::Instance().CallShowAd({noOwner, watched}, failCb, source);
    };
    const auto useTicket = [reward] {
        ItemMng::AddItem(items::adTicket, -1, sources::advert, false);
        reward();
    };
    const int unasked = SettingMng::Get(settings::ticketsUnasked);
    // Without a ticket there is nothing to choose, so the advert starts whatever the setting says.
    if (ItemMng::ItemCount(items::adTicket) <= 0 || unasked == settings::WatchAdvert) return watch();
    if (unasked == settings::UseTicket) return useTicket();
    openOr(failCb, panels::advertPrompt, {noOwner, useTicket}, {noOwner, watch}, failCb);
}

// Never in a battle or over another panel: then a later advert brings it.
void GameMng::CheckMonthCardShow() {
    const auto offer = [] {
        const bool isWanted = SettingMng::Get(settings::monthCardShown) == 0 &&
                              !SettingMng::GetFlag(settings::dayFlags, settings::dayFlag::noAdvertOffer);
        // Checked when the second is over, not when it starts, so a battle or panel begun in
        // between still holds the offer back.
        if (!isWanted || PoolMng::GetGameCtrl() || GetPanel("")) return;
        SettingMng::Set(settings::monthCardShown, 1);
        open(panels::noAdverts, false);
    };
    Instance().after(1.0f, offer);
}
