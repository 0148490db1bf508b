#pragma once
#include <box2d/b2_world_callbacks.h>

#include <vector>

#include "engine/physics/Collider.h"

// Box2D reports contacts in the middle of its step, and at once when a body is switched off. This notes them, so that
// the game hears of them afterwards, in the order in which the colliders came into play, and may do whatever it likes.
class ContactQueue : public b2ContactListener {
public:
    struct Touch {
        unsigned first, second;  // the numbers that the colliders had: who was switched off meanwhile has another
        Collider* one;
        Collider* other;
        bool isTrigger;

        bool isOneThere() const;
        bool isOtherThere() const;
        bool isValid() const { return isOneThere() && isOtherThere(); }
        bool operator<(const Touch& next) const {
            return first != next.first ? first < next.first : second < next.second;
        }
    };

    void BeginContact(b2Contact* contact) override { begun.push_back(touchOf(*contact)); }
    void EndContact(b2Contact* contact) override { ended.push_back(touchOf(*contact)); }

    // Each calls tell(touch). What the calls cause comes with the next time.
    template <class Tell>
    void deliverExits(Tell tell);
    template <class Tell>
    void deliverStays(Tell tell);
    // Here tell answers whether it still was news: without an enter there will be no exit.
    template <class Tell>
    void deliverEnters(Tell tell);

private:
    static Touch touchOf(b2Contact& contact);
    void sortIn(std::vector<Touch>& noted);
    void forgetEnded();
    void addBegun();

    std::vector<Touch> begun, ended;
    std::vector<Touch> now, merged;
    std::vector<Touch> touching;  // sorted
};

inline bool ContactQueue::Touch::isOneThere() const { return one->number == first; }
inline bool ContactQueue::Touch::isOtherThere() const { return other->number == second; }

template <class Tell>
void ContactQueue::deliverExits(Tell tell) {
    if (ended.empty()) return;
    sortIn(ended);
    forgetEnded();
    for (const Touch& touch : now) tell(touch);
}

// A pair of its own list, since Box2D says nothing of those that lie still.
template <class Tell>
void ContactQueue::deliverStays(Tell tell) {
    for (const Touch& touch : touching) tell(touch);
}

template <class Tell>
void ContactQueue::deliverEnters(Tell tell) {
    if (begun.empty()) return;
    sortIn(begun);
    std::erase_if(now, [&tell](const Touch& touch) { return !tell(touch); });
    addBegun();
}
