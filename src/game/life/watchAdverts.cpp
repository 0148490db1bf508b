/*
 * Pays what a number of adverts would bring, without showing one. For each income the share is
 * multiplied by what a victory pays, where that applies, and by the number of adverts. Chance
 * decides about the fraction, and the adverts go into the statistics.
 */
#include "game/life/watchAdverts.h"

#include "engine/base/numbers.h"
#include "game/core/names/boxes.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/items.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/stats/shop.h"
#include "game/player/ItemMng.h"
#include "game/player/StatMng.h"
#include "game/rules/victoryPay.h"

namespace {
// By one advert. Gold and patterns count in victories on the newest stage.
constexpr struct {
    int item;
    float count;
} incomes[]{{items::gold, 1.1f},
            {items::patternBox, 0.2f},
            {items::normalDrawTicket, 0.3f},
            {items::goldDrawTicket, 0.1f},
            {items::diamonds, 10}};

float victoryPays(int item) {
    const StageTable& newest = VictoryPay::reached();
    const VictoryPay pay(newest, newest);
    return item == items::gold ? pay.gold : item == items::patternBox ? pay.patterns : 1.0f;
}
}  // namespace

void watchAdverts(int count) {
    for (const auto& [item, share] : incomes) {
        const float wanted = share * victoryPays(item) * static_cast<float>(count);
        // Rounded once for all adverts together: four want 1.2 normal tickets, which makes one, or
        // two from a chance of 0.8 on.
        const int whole = roundDown(wanted + ItemMng::chance.unit());  // half a ticket comes every second day
        if (whole > 0) ItemMng::CheckChangeItem(item, whole, sources::task, true);
    }
    StatMng::Record(stats::advertsWatched, count);
}
