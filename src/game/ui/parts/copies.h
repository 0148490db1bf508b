#pragma once
#include "engine/object/Object.h"
#include "engine/template/Template.h"

// As many copies of the template as there are items, each filled with one. Those of the last time are used
// again.
template <class Part, class Items, class Fill>
void showCopies(Object& place, const Template& source, const Items& items, Fill fill) {
    int number = 0;
    for (const auto& item : items) {
        Object& copy = number < place.childCount() ? *place.child(number) : source.create(&place);
        copy.setActive(true);
        fill(*copy.find<Part>(), item);
        ++number;
    }
    while (number < place.childCount()) place.child(number++)->setActive(false);
}
