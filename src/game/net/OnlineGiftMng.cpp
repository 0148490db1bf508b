/*
 * Works out from two stored settings, the index of the next gift and the moment its wait began,
 * whether a gift is left and how long it still takes, which also decides the red dot.
 */
#include "game/net/OnlineGiftMng.h"

#include "game/core/Config.h"
#include "game/core/RedDot.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/tasks.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"

void OnlineGiftMng::InitData() {
    if (SettingMng::Get(settings::onlineGiftSince) <= 0)
        SettingMng::Set(settings::onlineGiftSince, TimeMng::Now());
}

int OnlineGiftMng::Index() { return SettingMng::Get(settings::onlineGift); }

bool OnlineGiftMng::isShowBox() {
    return Index() >= 0 && Index() < static_cast<int>(Config::OnlineGiftTime.size());
}

int OnlineGiftMng::GetCounDown() {
    const int now = TimeMng::Now();
    if (now <= 0 || !isShowBox()) return 0;
    const int wait = Config::OnlineGiftTime[Index()];
    // A wait of 300 begun at 1000 leaves 200 at 1100 and gives -100 at 1400.
    return wait + SettingMng::Get(settings::onlineGiftSince) - now;
}

// GetCounDown gives 0 without a known time, so that case is asked first and counts as still
// waiting.
bool OnlineGiftMng::IsShowCountDown() { return isShowBox() && (TimeMng::Now() <= 0 || GetCounDown() > 0); }

bool OnlineGiftMng::UpdateMissionIdx() {
    SettingMng::Add(settings::onlineGift, 1);
    SettingMng::Set(settings::onlineGiftSince, TimeMng::Now());
    return isShowBox();
}

RED_DOT(redDots::onlineGift) { return OnlineGiftMng::isShowBox() && !OnlineGiftMng::IsShowCountDown(); }
