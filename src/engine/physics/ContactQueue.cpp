/*
 * Turns Box2D contacts into touches ordered by collider number and keeps the sorted list of pairs
 * that still touch. Ended pairs are taken out of it and begun ones merged in.
 */
#include "engine/physics/ContactQueue.h"

#include <utility>

#include "engine/physics/Collider.h"
#include "engine/physics/shapes.h"

ContactQueue::Touch ContactQueue::touchOf(b2Contact& contact) {
    Collider* one = &colliderOf(*contact.GetFixtureA());
    Collider* other = &colliderOf(*contact.GetFixtureB());
    if (one->number > other->number) std::swap(one, other);
    return {one->number, other->number, one, other, one->isTrigger() || other->isTrigger()};
}

// Moves those that have parted from `touching` to `now`, in their order.
void ContactQueue::takeEnded() {
    std::sort(ended.begin(), ended.end());
    now.clear();
    auto gone = ended.begin();
    // Both lists are sorted, so one pass does; gone is captured by reference to keep its position
    // between calls.
    std::erase_if(touching, [this, &gone](const Touch& touch) {
        while (gone != ended.end() && *gone < touch) ++gone;
        if (gone == ended.end() || touch < *gone) return false;
        // The stored touch is passed on, not the reported one, because only it notes who has heard
        // of the enter.
        now.push_back(touch);
        return true;
    });
    ended.clear();
}

// Needs begun to be sorted, which deliverEnters sees to. The swap keeps both buffers for the next
// merge.
void ContactQueue::addBegun() {
    merged.resize(touching.size() + begun.size());
    std::merge(touching.begin(), touching.end(), begun.begin(), begun.end(), merged.begin());
    std::swap(touching, merged);
    begun.clear();
}
