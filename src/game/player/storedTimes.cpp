/*
 * Cuts stored times back to the latest moment they can mean. Two tables pair ranges of setting ids
 * with a function that works out this limit from now, and mend() writes the limit over what
 * exceeds it. mendHours does so at once, while mendDays waits until two calls in a row have found
 * something too late, with settings::clockDoubted as its memory between them. Until then get()
 * gives the cut time without storing it. isOver judges ends that its caller passes in.
 */
#include "game/player/storedTimes.h"

#include <algorithm>
#include <iterator>
#include <span>

#include "game/configdb/saveTables.h"
#include "game/core/Config.h"
#include "game/core/names/offers.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/settings/adverts.h"
#include "game/core/names/settings/artifacts.h"
#include "game/core/names/settings/cards.h"
#include "game/core/names/settings/clock.h"
#include "game/core/names/settings/dailyGifts.h"
#include "game/core/names/settings/discounts.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/settings/recharges.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/settings/tasks.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"

namespace {
constexpr int day = TimeMng::daySeconds;

// Settings that follow each other, and how late they can be.
struct Times {
    using Latest = int (*)(int now);
    // Each id from first to last shares the limit, so a setting numbered in between is cut as
    // well.
    constexpr Times(int first, int last, Latest latest) : first(first), last(last), latest(latest) {}
    constexpr Times(int id, Latest latest) : Times(id, id, latest) {}

    int first, last;
    Latest latest;
};

int past(int now) { return now; }  // when something happened
int midnight(int) { return TimeMng::NextDay(); }
template <int seconds>
int within(int now) {
    return now + seconds;
}
// With a count of 3 the end can lie 90 days ahead, with 0 not past now.
int endOfCards(int now) { return now + 30 * day * SettingMng::GetIapCount(offers::monthCard); }
int lastArtifactRound(int now) {  // each begins when the one before it ends
    // The first round can't begin after now, and each further one adds its length: a count of 3
    // allows two rounds ahead. Without the 0, a count of 0 would put the limit into the past.
    const int others = std::max(SettingMng::GetIapCount(offers::artifactBoxes) - 1, 0);
    return now + Config::eachArtiGiftRound * day * others;
}

constexpr int pets = 5;

constexpr Times ofHours[] = {
    {settings::nextDay, midnight},
    {settings::nextSignIn, midnight},
    {settings::nextOfferByItself, midnight},
    {settings::staminaSince, past},
    {settings::onlineGiftSince, past},
    {settings::petCollectStart(1), settings::petCollectStart(pets), past},
    {settings::petStroke(1), settings::petStroke(pets), past},
    {settings::triggerOfferStart(0), settings::triggerOfferStart(2), past},
    {settings::failureOffer, settings::failureOfferAgain, past},
    {settings::heroSwordTime, past},
    {settings::dailyGiftsShown, past},
    {settings::dailyGiftsEnd, within<Config::DailyLimitTimes>},
    {settings::varietyAdvertWait, settings::goldAdvertWait, within<Config::AdvertPause>},
    {settings::superGiftEnd, within<day>},
};

constexpr Times ofDays[] = {
    {settings::nextWeek, [](int) { return TimeMng::NextWeek(); }},
    {settings::nextMonth, [](int) { return TimeMng::NextMonth(); }},
    {settings::roleMade, past},
    {settings::firstEntry, past},
    {settings::streakStart, past},
    {settings::artifactRoundStart, lastArtifactRound},
    {settings::firstRechargeStart(0), past},
    {settings::firstRechargeStart(1), settings::firstRechargeStart(2), past},
    {settings::sevenDayCardTime(0), settings::sevenDayCardTime(1), past},
    {settings::profitPaidUntil, midnight},
    {settings::petBoxTime(1), settings::petBoxTime(pets), within<3 * day>},
    {settings::wheelEnd, within<7 * day>},
    {settings::rechargeWeekEnd, within<7 * day>},
    {settings::discountWeekEnd, within<8 * day>},
    {settings::monthCardEnd, endOfCards},
    {settings::treasureEnd, settings::rechargeEnd, within<14 * day>},
};

void mend(std::span<const Times> all) {
    const int now = TimeMng::Now();
    // Without a time the limits would lie around 0, and the cut would wipe out what was stored.
    if (now <= 0) return;
    for (const Times& times : all) {
        // Worked out at each call and not kept in the table, since it moves with the clock.
        const int latest = times.latest(now);
        for (int id = times.first; id <= times.last; ++id) {
            if (SettingMng::Get(id) > latest) SettingMng::Set(id, latest);
        }
    }
}

bool areTooLate(const Times& times) {
    const int latest = times.latest(TimeMng::Now());
    for (int id = times.first; id <= times.last; ++id) {
        if (SettingMng::Get(id) > latest) return true;
    }
    return false;
}
}  // namespace

void storedTimes::mendHours() { mend(ofHours); }

void storedTimes::mendDays() {
    const bool areLate = std::ranges::any_of(ofDays, areTooLate);
    // The first call that finds a late time just sets clockDoubted. If the next one finds one too,
    // the rows are mended and the mark is cleared. A call that finds none clears it as well, so
    // the doubt starts anew.
    const bool isBelieved = areLate && SettingMng::Get(settings::clockDoubted) > 0;
    if (isBelieved) mend(ofDays);
    SettingMng::Set(settings::clockDoubted, areLate && !isBelieved);
    for (SaveArtiTable& artifact : ExcelDB::Instance().SaveArtiTable())
        artifact.Timestamp = std::min(artifact.Timestamp, TimeMng::Now());
}

int storedTimes::get(int setting) {
    const int time = SettingMng::Get(setting), now = TimeMng::Now();
    const auto holds = [setting](const Times& one) { return one.first <= setting && setting <= one.last; };
    const auto* const times = std::ranges::find_if(ofDays, holds);
    // Settings outside ofDays come back as stored, and so do all of them while there is no time.
    return now <= 0 || times == std::end(ofDays) ? time : std::min(time, times->latest(now));
}

bool storedTimes::isOver(int end, int longest) {
    const int now = TimeMng::Now();
    // With a longest of 3600, an end 3000 seconds off is still waited for, while one 5000 seconds
    // off counts as over: no such wait could have set it.
    return now >= end || end > now + longest;
}
