/*
 * Turns a number of watched adverts into items at once: an expected amount for each kind, rounded
 * by chance to a whole one and put into the bags. At last the adverts themselves are counted.
 */
#include "game/life/notBuiltYet.h"

#include "engine/base/numbers.h"
#include "game/core/names/sources.h"
#include "game/life/endBattle.h"
#include "game/player/ItemMng.h"
#include "game/player/StatMng.h"
#include "game/rules/victoryPay.h"

namespace {
// Gold and patterns count in victories on the newest stage.
struct Income {
    int item;
    float count;
};
constexpr Income ofAdvert[]{{items::gold, 1.1f},
                            {items::patternBox, 0.2f},
                            {items::normalDrawTicket, 0.3f},
                            {items::goldDrawTicket, 0.1f},
                            {items::diamonds, 10}};

float victoryPays(int item) {
    const StageTable& newest = VictoryPay::reached();
    const VictoryPay pay(newest, newest);
    // Tickets and diamonds count as they stand, so their factor is 1.
    return item == items::gold ? pay.gold : item == items::patternBox ? pay.patterns : 1.0f;
}

// Half a ticket comes every second day.
void pay(const auto& incomes, int times = 1) {
    for (const Income& income : incomes) {
        const float wanted = income.count * victoryPays(income.item) * static_cast<float>(times);
        // Two adverts want 0.6 of a normal ticket: he gets one if the chance is at least 0.4, else
        // none.
        const int count = roundDown(wanted + ItemMng::chance.unit());
        if (count > 0) ItemMng::CheckChangeItem(income.item, count, sources::task, true);
    }
}
}  // namespace

void notBuiltYet::payDay(int adverts) {
    pay(ofAdvert, adverts);
    StatMng::Record(stats::advertsWatched, adverts);
}
