/*
 * Collects what payableTogether() leaves of the ways to grow, or ways to earn if that is nothing
 * and he can leave, cuts them to `most` and shows a row for each. A tap runs follow() with the
 * row's place in `all`.
 */
#include "game/ui/guide/AdviceList.h"

#include <algorithm>
#include <utility>

#include "engine/ui/Image.h"
#include "game/ui/guide/AdviceRow.h"
#include "game/ui/guide/followWay.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/rowLooks.h"

COMPONENT(AdviceList);

bool AdviceList::show(std::function<void()> leave, const WayToGrow& first) {
    leaveBattle = std::move(leave);
    all = payableTogether(waysToGrow());
    if (first.page) all.insert(all.begin(), first);
    const bool isReady = !all.empty();
    if (!isReady && leaveBattle) all = waysToEarn();
    hasAll->setActive(isReady);
    all.resize(std::min(all.size(), static_cast<std::size_t>(most)));
    object().setActive(!all.empty());
    if (all.empty()) return false;
    std::size_t index = 0;
    showCopies<AdviceRow>(*ways, *way, all, [this, &index](AdviceRow& row, const WayToGrow& one) {
        // `own` is a copy: index is gone once show() returns, but the button is pressed later.
        const auto go = [this, own = index++] { follow(own); };
        row.show(one, leaveBattle ? std::function<void()>(go) : nullptr);
    });
    if (leaveBattle) setLook(*ways->child(0)->find<Image>(), RowLook::ready);
    return true;
}

void AdviceList::follow(std::size_t index) {
    // A second tap would otherwise leave the battle twice.
    if (std::exchange(isFollowing, true)) return;
    followInCity(all[index]);
    leaveBattle();
}
