#pragma once
#include <algorithm>
#include <numeric>
#include <vector>

#include "engine/ui/Button.h"
#include "game/core/names/features/growth.h"
#include "game/core/panels/Panel.h"
#include "game/core/parts/MyScrollView.h"
#include "game/core/tour/marks.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"

// In the first empty place of a bag: the way to parcels with more of that. None as long as the store is
// closed.
inline void showMore(const Object& place, bool isFirstEmpty, const Panel<>& parcels) {
    Object& more = *place.child("more");
    more.setActive(isFirstEmpty && UnlockFuncMng::isOpen(UnlockFuncIdx::Store));
    more.find<Button>()->onClick([parcels] { open(parcels); });
}

// What lies in a bag, five a row. Places that stay empty show that there is room: they are filled with
// nothing, which is an Item(). Below a single row a note says where more comes from.
template <class Item, class Fill>
void showBag(MyScrollView& list, Object& note, const std::vector<Item>& items, const Panel<>& parcels,
             Fill fill) {
    constexpr std::size_t columns = 5, leastPlaces = 4 * columns;
    const std::size_t rows = items.size() / columns + 1;  // always with a free place
    std::vector<std::size_t> places(rows == 1 ? columns : std::max(rows * columns, leastPlaces));
    note.setActive(rows == 1);
    std::iota(places.begin(), places.end(), 0);
    list.SetParam(
        std::move(places),
        [items, fill, parcels](Object& place, std::size_t number) {
            fill(place, number < items.size() ? items[number] : Item());
            showMore(place, number == items.size(), parcels);
        },
        columns, list.GetStartIndex());
}

// What would make the player stronger lies on top, the others stay as they were sorted.
template <class Item, class Condition>
std::vector<Item> betterFirst(const std::vector<Item>& items, Condition isBetter) {
    std::vector<Item> all, others;
    for (const Item& item : items) (isBetter(item) ? all : others).push_back(item);
    all.insert(all.end(), others.begin(), others.end());
    return all;
}

// As the player opens a bag: the last id that he saw there before. What comes later is new.
inline int lookInto(int lastSeen, int lastGiven) {
    const int seen = SettingMng::Get(lastSeen), given = SettingMng::Get(lastGiven);
    if (seen != given) SettingMng::Set(lastSeen, given);
    return seen;
}

// Both would lie in the same corner.
inline void showNews(Object& cell, bool isBetter, bool isNew) {
    showMark(cell, Mark::Better, isBetter);
    showMark(cell, Mark::Fresh, isNew && !isBetter);
}
