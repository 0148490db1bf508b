/*
 * Opens a draw list group, sorted by a copy of the list's state that standing has adjusted.
 */
#include "engine/render/SortingGroup.h"

COMPONENT(SortingGroup);

void SortingGroup::onDrawBegin(DrawList& list) {
    DrawList::State place = list.state();
    standing.applyTo(place);
    list.beginGroup(place.layer, place.order, Sorting::depth(place, *this));
}
