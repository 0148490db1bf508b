/*
 * Runs two things side by side: the daily gifts, which open for a limited time, and a streak of
 * days with a purchase, which makes chests ready. CheckReset drives both, ending a streak that is
 * complete or broken and opening the gifts on a new day. SetBuySucc lengthens the streak and
 * relies on CheckReset having cleared it after a missed day, since it doesn't look for gaps
 * itself. All state lies in SettingMng.
 */
#include "game/rules/offers/DailyLimitMng.h"

#include "engine/base/Log.h"
#include "game/core/Config.h"
#include "game/core/RedDot.h"
#include "game/core/names/events/people.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/offers/presents.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/settings/dailyGifts.h"
#include "game/core/names/sources/shop.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/storedTimes.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"

namespace {
constexpr int streakChests = 3, giftsOfDay = 5;
constexpr int longestStreak = 3;  // it ends the day after it was longer
constexpr int secondsInMail = 30 * TimeMng::daySeconds;

bool isChestReady(int chest) {
    return SettingMng::Get(settings::streakDays) >= Config::DailyLimitDays[chest] &&
           SettingMng::Get(settings::streakChest(chest)) == 0;
}

void endStreak(int now) {
    Log::info("daily ResetConcTime");
    int left = 0;
    for (int chest = 0; chest < streakChests; ++chest) {
        // One bit for each chest: 0 and 2 left closed give 1 + 4 = 5. A chest must be asked about
        // before its mark is cleared, and streakDays may only fall to 0 after the loop, because
        // isChestReady reads both.
        if (isChestReady(chest)) left |= 1 << chest;
        SettingMng::Set(settings::streakChest(chest), 0);
    }
    SettingMng::Set(settings::streakStart, 0);
    SettingMng::Set(settings::streakDays, 0);
    if (left == 0) return;
    SettingMng::Set(settings::streakLeftOver, left);
    SettingMng::Set(settings::streakLeftOverEnd, now + secondsInMail);
    fire(events::mailsChanged);
}
}  // namespace

void DailyLimitMng::CheckReset(int now) {
    if (now <= 0 || !UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::DailyLimit)) return;
    const int last = storedTimes::get(settings::streakStart);
    // After a purchase on Monday, NextDay is the start of Tuesday. One day later, as Wednesday
    // starts, Tuesday has gone by without a purchase.
    const bool isDayMissed = now - TimeMng::NextDay(last) >= TimeMng::daySeconds;
    const bool isComplete =
        SettingMng::Get(settings::streakDays) > longestStreak && TimeMng::NextDay(last) <= now;
    if (isComplete || isDayMissed) endStreak(now);

    // The end minus the length is the time of opening. When nothing was ever opened the setting is
    // 0, the result falls below 0, and the gifts open at once.
    const int opened = SettingMng::Get(settings::dailyGiftsEnd) - Config::DailyLimitTimes;
    if (opened <= 0 || TimeMng::NextDay(opened) <= now) OpenLimit();
}

void DailyLimitMng::OpenLimit() {
    if (TimeMng::Now() <= 0) return;
    for (int gift = 0; gift < giftsOfDay; ++gift) SettingMng::Set(settings::dailyGift(gift), 0);
    SettingMng::Set(settings::dailyGiftsEnd, TimeMng::Now() + Config::DailyLimitTimes);
}

bool DailyLimitMng::isOpenNow() {
    return TimeMng::Now() > 0 && TimeMng::Now() < SettingMng::Get(settings::dailyGiftsEnd);
}

int DailyLimitMng::NextLimit() {
    return TimeMng::NextDay(SettingMng::Get(settings::dailyGiftsEnd) - Config::DailyLimitTimes);
}

void DailyLimitMng::TakeFree() {
    if (SettingMng::Get(settings::dailyGift(0)) > 0) return;
    SettingMng::Set(settings::dailyGift(0), 1);
    GameMng::ShowRewardPanel(GameMng::SingleRewardItem(offers::freeTea), sources::dailyGift);
}

// Despite its name, streakStart holds the latest purchase that was counted. A second one on the
// same day therefore changes nothing, and neither does one at an unknown time.
void DailyLimitMng::SetBuySucc() {
    const int now = TimeMng::Now(), last = storedTimes::get(settings::streakStart);
    if (now <= 0 || (last > 0 && now < TimeMng::NextDay(last))) return;
    SettingMng::Set(settings::streakDays, last > 0 ? SettingMng::Get(settings::streakDays) + 1 : 1);
    SettingMng::Set(settings::streakStart, now);
}

bool DailyLimitMng::HasFreeOrAvailableGets() {
    bool isAny = SettingMng::Get(settings::dailyGift(0)) == 0;
    for (int chest = 0; chest < streakChests; ++chest) isAny |= isChestReady(chest);
    return isAny;
}

RED_DOT(redDots::dailyGifts) { return DailyLimitMng::HasFreeOrAvailableGets(); }

bool DailyLimitMng::IsShowDaily() {
    if (!UnlockFuncMng::IsUnlockByGameStage(UnlockFuncIdx::DailyLimit)) return false;
    const int shown = SettingMng::Get(settings::dailyGiftsShown);
    // The first call only notes the time and still answers false, as shown keeps the old value. So
    // the pop-up first comes on the following day.
    if (shown <= 0) SetHasShow();
    return shown > 0 && TimeMng::Now() >= TimeMng::NextDay(shown);
}

void DailyLimitMng::SetHasShow() { SettingMng::Set(settings::dailyGiftsShown, TimeMng::Now()); }
