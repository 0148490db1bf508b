/*
 * Keeps a week of spending: cents per day, the number of days that reached each of two goals, and
 * flags for what was claimed. count() takes in payments and first lets renew() close a week that
 * is over, so that the money lands in the right one. Day presents are judged by the cents of their
 * day, chests by the count of days reached. All of it lives in the settings, with the claims
 * packed as bits into rechargeWeekClaims.
 */
#include "game/rules/offers/rechargeWeek.h"

#include <algorithm>

#include "game/core/RedDot.h"
#include "game/core/names/offers/presents.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/settings/recharges.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/storedTimes.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/keptRewards.h"

namespace {
constexpr int lastDayAway = (rechargeWeek::days - 1) * TimeMng::daySeconds;

constexpr int chestsOfWeek = static_cast<int>(rechargeWeek::GearArr.size());

// ---- flags of the week ----
constexpr int dayFlag(rechargeWeek::Goal goal, int day) { return goal * rechargeWeek::days + day; }
// Day flags fill 1 to 7 for Small and 8 to 14 for Large, so chests begin at 15: 15 to 18 for
// Small, 19 to 22 for Large. Another day or chest would shift these ranges.
constexpr int chestFlag(rechargeWeek::Goal goal, int chest) { return 15 + goal * chestsOfWeek + chest; }
// renew() clears the flags from 1 up to this one; a flag above it would live on into the next
// week.
constexpr int lastWeekFlag = settings::rechargeDayCountedHigh;

bool hasWeekFlag(int flag) { return SettingMng::GetFlag(settings::rechargeWeekClaims, flag); }
void setWeekFlag(int flag) { SettingMng::SetFlag(settings::rechargeWeekClaims, flag, true); }

// Chest 2, for instance, needs GearArr[2], which is 6 days.
bool isChestReady(rechargeWeek::Goal goal, int chest) {
    return !rechargeWeek::isChestTaken(goal, chest) &&
           rechargeWeek::daysReached(goal) >= rechargeWeek::GearArr[chest];
}

// take() marks the days it hands over, but the chests stay unmarked here. That is enough only
// because renew() wipes the flags right afterwards.
void keepWhatIsLeft(rechargeWeek::Goal goal) {
    for (int day = 1; day <= rechargeWeek::days; ++day) {
        const std::string left = rechargeWeek::take(goal, day);
        if (!left.empty()) keptRewards::keep(left);
    }
    for (int chest = 0; chest < chestsOfWeek; ++chest) {
        if (isChestReady(goal, chest)) keptRewards::keep(rechargeWeek::chestOf(goal, chest));
    }
}
}  // namespace

void rechargeWeek::renew() {
    // Without a known time nothing may be closed, as the end of the week could not be judged.
    if (TimeMng::Now() <= 0 || TimeMng::Now() < endsAt()) return;
    // Has to come before the wiping below: what is ready is worked out from those same flags,
    // cents and day counts.
    for (const Goal goal : {Small, Large}) keepWhatIsLeft(goal);
    for (int flag = 1; flag <= lastWeekFlag; ++flag)
        SettingMng::SetFlag(settings::rechargeWeekClaims, flag, false);
    for (int day = 1; day <= days; ++day) SettingMng::Set(settings::rechargeWeekPaid(day), 0);
    SettingMng::Set(settings::rechargeDays, 0);
    SettingMng::Set(settings::rechargeDaysHigh, 0);
    // The end lies six days after the coming change of day, which makes today the first of seven.
    SettingMng::Set(settings::rechargeWeekEnd, TimeMng::NextDay() + lastDayAway);
}

int rechargeWeek::endsAt() { return storedTimes::get(settings::rechargeWeekEnd); }

int rechargeWeek::today() {
    // On the first day six whole days lie between NextDay() and the end, so 7 - 6 = 1; on the
    // third it is 7 - 4 = 3. The clamp keeps the result a valid day even when the stored end is
    // long past.
    return std::clamp(days - (endsAt() - TimeMng::NextDay()) / TimeMng::daySeconds, 1, days);
}

// A day counts once it has brought enough, and once only.
void rechargeWeek::count(int cents) {
    renew();
    // Add() gives back the day's new total, so several small payments can reach a goal together.
    const int spent = SettingMng::Add(settings::rechargeWeekPaid(today()), cents);
    const auto reach = [spent](Goal goal, int flag, int reachedDays) {
        if (spent < centsFor(goal) || hasWeekFlag(flag)) return;
        SettingMng::Add(reachedDays, 1);
        setWeekFlag(flag);
    };
    reach(Small, settings::rechargeDayCounted, settings::rechargeDays);
    reach(Large, settings::rechargeDayCountedHigh, settings::rechargeDaysHigh);
}

// The goals are the prices of two purses, so they move along with the shop.
int rechargeWeek::centsFor(Goal goal) {
    return GameMng::IapInfo(goal == Small ? offers::smallestPurse : offers::smallPurse).cents;
}

int rechargeWeek::centsSpent(int day) { return SettingMng::Get(settings::rechargeWeekPaid(day)); }

int rechargeWeek::daysReached(Goal goal) {
    return SettingMng::Get(goal == Small ? settings::rechargeDays : settings::rechargeDaysHigh);
}

std::string rechargeWeek::rewardOf(Goal goal, int day) {
    return GameMng::SingleRewardItem(offers::rechargeDay(goal, day));
}

std::string rechargeWeek::chestOf(Goal goal, int chest) {
    return GameMng::SingleRewardItem(offers::rechargeChest(goal, chest));
}

rechargeWeek::State rechargeWeek::stateOf(Goal goal, int day) {
    if (hasWeekFlag(dayFlag(goal, day))) return Taken;
    const int target = centsFor(goal);
    // A price of 0 must not count as a goal, or a day without spending would be ready.
    if (target > 0 && centsSpent(day) >= target) return Ready;
    // Comes after the check for Ready, so a past day that earned its present can still be claimed.
    // Today and later days are Open, and so is each unpaid day while the time is unknown.
    return TimeMng::Now() > 0 && day < today() ? Missed : Open;
}

std::string rechargeWeek::take(Goal goal, int day) {
    if (stateOf(goal, day) != Ready) return "";
    setWeekFlag(dayFlag(goal, day));
    return rewardOf(goal, day);
}

bool rechargeWeek::isChestTaken(Goal goal, int chest) { return hasWeekFlag(chestFlag(goal, chest)); }
// Does not check whether the chest was earned; that is up to the caller.
void rechargeWeek::markChest(Goal goal, int chest) { setWeekFlag(chestFlag(goal, chest)); }

namespace {
bool hasPresent(rechargeWeek::Goal goal) {
    for (int day = 1; day <= rechargeWeek::days; ++day) {
        if (rechargeWeek::stateOf(goal, day) == rechargeWeek::Ready) return true;
    }
    for (int chest = 0; chest < chestsOfWeek; ++chest) {
        if (isChestReady(goal, chest)) return true;
    }
    return false;
}
}  // namespace

RED_DOT(redDots::rechargeWeek(0)) { return hasPresent(rechargeWeek::Small); }
RED_DOT(redDots::rechargeWeek(1)) { return hasPresent(rechargeWeek::Large); }
