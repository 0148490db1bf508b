#pragma once
#include <algorithm>
#include <vector>

#include "game/core/MyScrollView.h"

// What lies in a bag, five a row. Places that stay empty show that there is room: they are filled with
// nothing, which is an Item().
template <class Item, class Fill>
void showBag(MyScrollView& list, std::vector<Item> items, Fill fill) {
    constexpr std::size_t columns = 5, leastPlaces = 4 * columns;
    const std::size_t rows = (items.size() + columns - 1) / columns;
    items.resize(std::max(rows * columns, leastPlaces));
    list.SetParam(std::move(items), fill, columns, list.GetStartIndex());
}
