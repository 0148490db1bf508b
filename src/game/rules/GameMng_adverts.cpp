#include "game/core/Config.h"
#include "game/core/EventRecord.h"
#include "game/core/Util.h"
#include "game/core/names/tips.h"
#include "game/core/openedPanels.h"
#include "game/net/AdsTipCtrl.h"
#include "game/net/SdkMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/rules/GameMng.h"

bool GameMng::IsAdsReady(bool isInGame) {
    return isInGame || StatMng::Get(stats::advertsWatched, StatType::Day) < Config::DailyAdsCount;
}

void GameMng::WatchAds(std::function<void()> cb, std::string_view adSrc, bool checkDaily, bool isRecord,
                       std::function<void()> failCb) {
    const auto fail = [failCb = std::move(failCb)] {
        if (failCb) failCb();
    };
    if (checkDaily && !IsAdsReady(false)) {
        Util::ShowTip(tips::noMoreAdverts);
        return fail();
    }
    EventRecord::TrackEvent("button_click", "name", "广告-" + std::string(adSrc));
    const auto reward = [cb = std::move(cb), isRecord] {
        if (cb) cb();
        if (isRecord) StatMng::Record(stats::advertsWatched, 1);
    };
    if (ItemMng::ItemCount(items::adFree) > 0 || IsMonthCardValid()) return reward();

    const auto watch = [reward, fail, source = std::string(adSrc)] {
        const auto watched = [reward] {
            reward();
            CheckMonthCardShow();
        };
        SdkMng::Instance().CallShowAd(watched, fail, source);
    };
    const auto useTicket = [reward] {
        ItemMng::AddItem(items::adTicket, -1, sources::advert, false);
        reward();
    };
    if (ItemMng::ItemCount(items::adTicket) <= 0) return watch();
    if (SettingMng::Get(settings::ticketsUnasked) != 0) return useTicket();
    const auto ask = [=](AdsTipCtrl& prompt) { prompt.init(useTicket, watch, fail); };
    ShowPanel<AdsTipCtrl>(panels::advertPrompt, ask, orders::advertPrompt, false, false, fail);
}

void GameMng::CheckMonthCardShow() {
    if (!isPanelReady(panels::noAdverts)) return;
    if (SettingMng::Get(settings::monthCardShown) != 0) return;
    if (SettingMng::GetFlag(settings::dayFlags, settings::dayFlag::noAdvertOffer)) return;
    SettingMng::Set(settings::monthCardShown, 1);
    Instance().after(1.0f, [] { ShowPanel(panels::noAdverts, {}, orders::popUp); });
}
