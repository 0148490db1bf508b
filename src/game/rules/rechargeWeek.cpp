/*
 * Runs a week of spending goals: payments add up per day, enough on a day makes its reward ready,
 * and the number of days reached opens chests. count takes in a payment and calls renew first,
 * which saves what was earned and starts a new week when none is running. The state lives in
 * SettingMng, with the taken rewards as flags in rechargeWeekClaims. take marks a day as it
 * returns the reward; for a chest the caller uses chestOf and markChest itself.
 */
#include "game/rules/rechargeWeek.h"

#include <algorithm>

#include "game/core/RedDot.h"
#include "game/core/names/offers.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/keptRewards.h"

namespace {
constexpr int daySeconds = 86400;
constexpr int lastDayAway = (rechargeWeek::days - 1) * daySeconds;

constexpr int chests = static_cast<int>(rechargeWeek::chestDays.size());

// ---- flags of the week ----
constexpr int dayFlag(rechargeWeek::Goal goal, int day) { return goal * rechargeWeek::days + day; }
// Day and chest flags share one setting, so the day flags must stay below 15. Days count from 1
// and chests from 0.
constexpr int chestFlag(rechargeWeek::Goal goal, int chest) { return 15 + goal * chests + chest; }
constexpr int lastFlag = settings::rechargeDayCountedHigh;

bool hasFlag(int flag) { return SettingMng::GetFlag(settings::rechargeWeekClaims, flag); }
void setFlag(int flag) { SettingMng::SetFlag(settings::rechargeWeekClaims, flag, true); }

// An end that is too far away comes from a clock that was wrong.
bool isRunning() {
    const int end = rechargeWeek::endsAt(), now = TimeMng::Now();
    return now < end && end <= TimeMng::NextDay() + lastDayAway + daySeconds;
}

bool isChestReady(rechargeWeek::Goal goal, int chest) {
    return !rechargeWeek::isChestTaken(goal, chest) &&
           rechargeWeek::daysReached(goal) >= rechargeWeek::chestDays[chest];
}

// Chests aren't marked as taken here, so a second call would keep them again. renew clears the
// flags and day counts right after it.
void keepWhatIsLeft(rechargeWeek::Goal goal) {
    for (int day = 1; day <= rechargeWeek::days; ++day) {
        const std::string left = rechargeWeek::take(goal, day);
        if (!left.empty()) keptRewards::keep(left);
    }
    for (int chest = 0; chest < chests; ++chest) {
        if (isChestReady(goal, chest)) keptRewards::keep(rechargeWeek::chestOf(goal, chest));
    }
}
}  // namespace

void rechargeWeek::renew() {
    if (TimeMng::Now() <= 0 || isRunning()) return;
    // Must come before the clearing below, because what is ready is worked out from those flags
    // and sums.
    for (const Goal goal : {Small, Large}) keepWhatIsLeft(goal);
    for (int flag = 1; flag <= lastFlag; ++flag) SettingMng::SetFlag(settings::rechargeWeekClaims, flag, false);
    for (int day = 1; day <= days; ++day) SettingMng::Set(settings::rechargeWeekPaid(day), 0);
    SettingMng::Set(settings::rechargeDays, 0);
    SettingMng::Set(settings::rechargeDaysHigh, 0);
    SettingMng::Set(settings::rechargeWeekEnd, TimeMng::NextDay() + lastDayAway);
}

int rechargeWeek::endsAt() { return SettingMng::Get(settings::rechargeWeekEnd); }

int rechargeWeek::today() {
    // On the first day the end is days - 1 whole days after NextDay(), which gives 1; on the last
    // day it equals NextDay(), which gives days. The clamp covers a week that is over.
    return std::clamp(days - (endsAt() - TimeMng::NextDay()) / daySeconds, 1, days);
}

// A day counts once it has brought enough, and once only.
void rechargeWeek::count(int cents) {
    renew();
    // The day's sum is compared, not the one payment, so two small ones can reach a goal together.
    const int spent = SettingMng::Add(settings::rechargeWeekPaid(today()), cents);
    const auto reach = [spent](Goal goal, int flag, int reachedDays) {
        if (spent < centsFor(goal) || hasFlag(flag)) return;
        SettingMng::Add(reachedDays, 1);
        setFlag(flag);
    };
    reach(Small, settings::rechargeDayCounted, settings::rechargeDays);
    reach(Large, settings::rechargeDayCountedHigh, settings::rechargeDaysHigh);
}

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
    if (hasFlag(dayFlag(goal, day))) return Taken;
    const int target = centsFor(goal);
    // A target of 0 makes no day ready. This comes before the test for Missed, so a past day that
    // was paid for can still be taken.
    if (target > 0 && centsSpent(day) >= target) return Ready;
    return day < today() ? Missed : Open;
}

std::string rechargeWeek::take(Goal goal, int day) {
    if (stateOf(goal, day) != Ready) return "";
    setFlag(dayFlag(goal, day));
    return rewardOf(goal, day);
}

bool rechargeWeek::isChestTaken(Goal goal, int chest) { return hasFlag(chestFlag(goal, chest)); }
void rechargeWeek::markChest(Goal goal, int chest) { setFlag(chestFlag(goal, chest)); }

namespace {
// True for the same things that keepWhatIsLeft would save: a ready day or a ready chest.
bool calls(rechargeWeek::Goal goal) {
    for (int day = 1; day <= rechargeWeek::days; ++day) {
        if (rechargeWeek::stateOf(goal, day) == rechargeWeek::Ready) return true;
    }
    for (int chest = 0; chest < chests; ++chest) {
        if (isChestReady(goal, chest)) return true;
    }
    return false;
}
}  // namespace

RED_DOT(redDots::rechargeWeek(0)) { return calls(rechargeWeek::Small); }
RED_DOT(redDots::rechargeWeek(1)) { return calls(rechargeWeek::Large); }
