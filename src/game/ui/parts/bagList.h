#pragma once
#include <algorithm>
#include <vector>

#include "game/core/MyScrollView.h"
#include "game/core/marks.h"
#include "game/player/SettingMng.h"

// What lies in a bag, five a row. Places that stay empty show that there is room: they are filled with
// nothing, which is an Item().
template <class Item, class Fill>
void showBag(MyScrollView& list, std::vector<Item> items, Fill fill) {
    constexpr std::size_t columns = 5, leastPlaces = 4 * columns;
    const std::size_t rows = (items.size() + columns - 1) / columns;
    items.resize(std::max(rows * columns, leastPlaces));
    list.SetParam(std::move(items), fill, columns, list.GetStartIndex());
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
