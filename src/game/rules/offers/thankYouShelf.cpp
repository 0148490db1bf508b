/*
 * Decides which presents the player's spending has earned, marks them as taken and starts the
 * shelf over. Taken marks are flags in rechargeSteps, while rechargeCycles counts the shelves that
 * were emptied. The amount spent keeps growing across shelves; spentOnThis subtracts one whole sum
 * for each finished shelf. Readiness follows from these settings alone, so end() must hand out
 * what is ready before it clears them.
 */
#include "game/rules/offers/thankYouShelf.h"

#include <algorithm>
#include <array>

#include "engine/base/numbers.h"
#include "game/core/RedDot.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/settings/recharges.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/keptRewards.h"

namespace {
// Each present asks for the price of an offer, the second one for that twice.
constexpr std::array<int, thankYouShelf::presents> offersAskedFor{
    offers::smallestPurse, offers::smallestPurse, offers::smallPurse, 3, 14, 16, 5, offers::largestPurse};
// The first two presents name the same offer, so only the doubling sets their sums apart.
constexpr int doubledPresent = 2;
constexpr std::array<const char*, thankYouShelf::presents> shelfContents{
    "1|1|20", "1|28|12", "1|24|1", "1|50|1", "1|45|5", "1|56|6", "1|58|20", "1|58|50"};
// This flag shares a setting with the taken marks 1 to 8 and so has to lie beyond them.
constexpr int shelfSeenFlag = 10;

// Fills the shelf again once all is taken.
void CheckRecycle() {
    for (int present = 1; present <= thankYouShelf::presents; ++present) {
        if (!thankYouShelf::isTaken(present)) return;
    }
    // One more cycle lowers spentOnThis by a whole sum: with a sum of 100 and 130 spent, 30
    // already count for the new shelf.
    SettingMng::Add(settings::rechargeCycles, 1);
    SettingMng::Set(settings::rechargeSteps, 0);
    // Clearing the steps has wiped this flag along with the taken marks, so it is set again.
    SettingMng::SetFlag(settings::rechargeSteps, shelfSeenFlag, true);
}
}  // namespace

int thankYouShelf::GetLeichongMoney(int present) {
    // Rounded before it is doubled: 250 cents make 3, and 6 for the doubled present.
    const int whole = roundUp(GameMng::IapInfo(offersAskedFor[present - 1]).cents / 100.0);
    return present == doubledPresent ? 2 * whole : whole;
}

// Sums are thresholds and do not add up, so the last present's price is that of the whole shelf.
int thankYouShelf::wholeSum() { return GetLeichongMoney(presents); }
int thankYouShelf::spent() { return SettingMng::Get(settings::rechargeAmount); }
int thankYouShelf::spentOnThis() {
    return std::max(spent() - wholeSum() * SettingMng::Get(settings::rechargeCycles), 0);
}

int thankYouShelf::toNext() {
    for (int present = 1; present <= presents; ++present) {
        // Goes by money alone, whether or not presents were taken. A sum that is just reached
        // counts as passed.
        if (GetLeichongMoney(present) > spentOnThis()) return GetLeichongMoney(present) - spentOnThis();
    }
    // Every sum is reached, so the first price of a refilled shelf is named.
    return GetLeichongMoney(1);
}

std::string thankYouShelf::presentAt(int present) { return shelfContents[present - 1]; }

bool thankYouShelf::isTaken(int present) { return SettingMng::GetFlag(settings::rechargeSteps, present); }

bool thankYouShelf::isReady(int present) {
    // A price of 0 never makes a present ready, or it would be free.
    return !isTaken(present) && GetLeichongMoney(present) > 0 && spentOnThis() >= GetLeichongMoney(present);
}

int thankYouShelf::firstReady() {
    for (int present = 1; present <= presents; ++present) {
        if (isReady(present)) return present;
    }
    return 0;
}

std::string thankYouShelf::take(int present) {
    if (!isReady(present)) return "";
    SettingMng::SetFlag(settings::rechargeSteps, present, true);
    // The flag must be set before this, or the last present would not count as taken. The refill
    // may clear the flag at once, but the text below depends only on the number.
    CheckRecycle();
    return presentAt(present);
}

void thankYouShelf::markSeen() {
    if (!SettingMng::GetFlag(settings::rechargeSteps, shelfSeenFlag))
        SettingMng::SetFlag(settings::rechargeSteps, shelfSeenFlag, true);
}

// Taking the last present refills the shelf, so the loop goes on with what the remaining money
// earns on the next one.
void thankYouShelf::end() {
    while (const int present = firstReady()) keptRewards::keep(take(present));
    for (const int setting : {settings::rechargeSteps, settings::rechargeAmount, settings::rechargeCycles}) {
        if (SettingMng::Get(setting) > 0) SettingMng::Set(setting, 0);
    }
}

RED_DOT(redDots::rechargeRewards) { return GameMng::IsLeichongActive() && thankYouShelf::firstReady() > 0; }
