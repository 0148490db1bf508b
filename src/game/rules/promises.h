#pragma once
#include <algorithm>
#include <iterator>
#include <utility>

// What players are promised about parcels: something good after so many at the latest. A list is what has
// been drawn for them, in the order in which it is shown. When a promise falls due, a later hit comes first;
// without one a thing becomes a hit.
namespace promises {

// One promise. Answers with how many parcels have been opened since the last hit.
template <class List, class IsHit, class MakeHit>
int keep(List& drawn, int waited, int within, IsHit isHit, MakeHit makeHit) {
    const int count = static_cast<int>(std::size(drawn));
    waited = std::clamp(waited, 0, within - 1);
    const int beyond = waited + count - within;  // parcels after the one in which it falls due
    int after = 0;                               // parcels after the last hit
    while (after < count && !isHit(drawn[count - 1 - after])) ++after;
    if (after < count && after >= beyond) return after;
    if (beyond < 0) return waited + count;
    auto& due = drawn[count - 1 - beyond];
    after < count ? std::swap(due, drawn[count - 1 - after]) : makeHit(due);
    return beyond;
}

enum class Luck { Plain, Good, Best };
struct Waited {
    int good = 0, best = 0;
};

// Two promises for the same parcels. When both fall due at once, the best comes first and the good one next.
template <class List, class LuckOf, class Make>
Waited keepBoth(List& drawn, Waited waited, Waited within, LuckOf luckOf, Make make) {
    for (auto thing = std::begin(drawn); thing != std::end(drawn); ++thing) {
        const bool isBestDue = waited.best + 1 >= within.best;
        const bool isGoodDue = waited.good + 1 >= within.good && luckOf(*thing) != Luck::Best;
        const Luck due = isBestDue ? Luck::Best : isGoodDue ? Luck::Good : luckOf(*thing);
        if (luckOf(*thing) != due) {
            const auto next = std::next(thing);
            const auto later =
                std::find_if(std::make_reverse_iterator(std::end(drawn)), std::make_reverse_iterator(next),
                             [&](const auto& one) { return luckOf(one) == due; });
            if (later.base() != next) {
                std::iter_swap(thing, later);
            } else {
                if (luckOf(*thing) == Luck::Good && next != std::end(drawn)) std::iter_swap(thing, next);
                make(*thing, due);
            }
        }
        waited.good = luckOf(*thing) == Luck::Good ? 0 : waited.good + 1;
        waited.best = luckOf(*thing) == Luck::Best ? 0 : waited.best + 1;
    }
    return {std::min(waited.good, within.good - 1), waited.best};
}

}  // namespace promises
