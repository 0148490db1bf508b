/*
 * Sells nothing itself, but works out which days of a bought gift have begun and pays those not
 * yet taken. Two settings per gift carry it all: the time of the purchase and the number of days
 * taken. Days are paid in order, so that number is also the index of the next one, and days the
 * player missed pile up until take() pays them together.
 */
#include "game/rules/offers/welcomeGifts.h"

#include <algorithm>

#include "game/core/RedDot.h"
#include "game/core/names/events/offers.h"
#include "game/core/names/offers/presents.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/settings/recharges.h"
#include "game/core/names/sources/shop.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/storedTimes.h"
#include "game/rules/GameMng.h"
#include "game/rules/tasks/firstWeek.h"

namespace {

int boughtAt(int gift) { return storedTimes::get(settings::firstRechargeStart(gift)); }

// The first day ends at midnight, however late it began.
int daysBegun(int gift) {
    // Midnight before the purchase. Bought at 23:00, a gift is in its second day half an hour past
    // the next midnight: one day gone, plus 1.
    const int firstDay = TimeMng::NextDay(boughtAt(gift)) - TimeMng::daySeconds;
    // However long ago the purchase was, no more than the three paid days have begun.
    return std::clamp(TimeMng::FormatGetDays(TimeMng::Now() - firstDay) + 1, 0, welcomeGifts::days);
}
}  // namespace

std::string welcomeGifts::rewardOf(int gift, int day) {
    return GameMng::SingleRewardItem(offers::welcomeReward(gift, day));
}

bool welcomeGifts::isBought(int gift) { return boughtAt(gift) > 0; }

int welcomeGifts::daysTaken(int gift) {
    // The clamp keeps a stored number from leading take() to a day that does not exist.
    return std::clamp(SettingMng::Get(settings::firstRechargeDays(gift)), 0, days);
}

int welcomeGifts::daysReady(int gift) {
    // The maximum covers a clock that went back, when fewer days have begun than were taken.
    return isBought(gift) && TimeMng::Now() > 0 ? std::max(daysBegun(gift) - daysTaken(gift), 0) : 0;
}

bool welcomeGifts::isOnSale() {
    if (firstWeek::isOver()) return false;
    for (int gift = 0; gift < gifts; ++gift) {
        if (!isBought(gift)) return true;
    }
    return false;
}

bool welcomeGifts::isShown() {
    for (int gift = 0; gift < gifts; ++gift) {
        // Asks for days not taken instead of days ready, so the gift stays visible while the
        // player waits for the next midnight.
        if (isBought(gift) && daysTaken(gift) < days) return true;
    }
    return isOnSale();
}

void welcomeGifts::take(int gift) {
    std::string rewards;
    // The end is exclusive: with one day taken and two ready, days 1 and 2 are paid and 3 is
    // stored.
    const int first = daysTaken(gift), end = first + daysReady(gift);
    if (first == end) return;
    for (int day = first; day < end; ++day) rewards += (rewards.empty() ? "" : ",") + rewardOf(gift, day);
    // Booked before the rewards are shown, so a further call finds these days taken.
    SettingMng::Set(settings::firstRechargeDays(gift), end);
    GameMng::ShowRewardPanel(rewards, sources::firstRecharge);
    fire(events::firstRechargeClaimed);
}

// Something can be taken; what is only on sale calls nobody.
RED_DOT(redDots::firstRecharge(0)) { return welcomeGifts::daysReady(0) > 0; }
RED_DOT(redDots::firstRecharge(1)) { return welcomeGifts::daysReady(1) > 0; }
RED_DOT(redDots::firstRecharge(2)) { return welcomeGifts::daysReady(2) > 0; }
