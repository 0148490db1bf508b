#include "engine/physics/ContactQueue.h"

#include <algorithm>
#include <functional>

#include "engine/physics/Collider.h"
#include "engine/physics/shapes.h"

ContactQueue::Touch ContactQueue::touchOf(b2Contact& contact) {
    Collider* one = &colliderOf(*contact.GetFixtureA());
    Collider* other = &colliderOf(*contact.GetFixtureB());
    if (one->number > other->number) std::swap(one, other);
    return {one->number, other->number, one, other, one->isTrigger() || other->isTrigger()};
}

void ContactQueue::sortIn(std::vector<Touch>& noted) {
    now.clear();
    std::swap(now, noted);
    std::sort(now.begin(), now.end());
}

void ContactQueue::forgetEnded() {
    const auto isNews = [this](const Touch& touch) {
        return std::binary_search(touching.begin(), touching.end(), touch);
    };
    std::erase_if(now, std::not_fn(isNews));
    auto gone = now.begin();
    std::erase_if(touching, [this, &gone](const Touch& touch) {
        while (gone != now.end() && *gone < touch) ++gone;
        return gone != now.end() && !(touch < *gone);
    });
}

void ContactQueue::addBegun() {
    merged.resize(touching.size() + now.size());
    std::merge(touching.begin(), touching.end(), now.begin(), now.end(), merged.begin());
    std::swap(touching, merged);
}
