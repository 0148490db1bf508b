#pragma once
#include <box2d/b2_world_callbacks.h>

#include <algorithm>
#include <vector>

#include "engine/physics/Collider.h"

// Box2D reports contacts in the middle of its step, and at once when a body is switched off. This notes them,
// so that the game hears of them afterwards, in the order in which the colliders came into play, and may do
// whatever it likes.
class ContactQueue : public b2ContactListener {
public:
    struct Touch {
        // The numbers that the colliders had. Whoever has been switched off since then has another one.
        unsigned first, second;
        Collider* one;
        Collider* other;
        bool isTrigger;
        bool oneKnows = false, otherKnows = false;  // has heard of the enter, and so will hear of the exit

        bool isOneThere() const;
        bool isOtherThere() const;
        bool isValid() const { return isOneThere() && isOtherThere(); }
        bool operator<(const Touch& next) const {
            return first != next.first ? first < next.first : second < next.second;
        }
    };

    void BeginContact(b2Contact* contact) override { begun.push_back(touchOf(*contact)); }
    void EndContact(b2Contact* contact) override { ended.push_back(touchOf(*contact)); }

    bool hasExits() const { return !ended.empty(); }
    // Each calls tell(touch). What the calls cause comes with the next time.
    template <class Tell>
    void deliverExits(Tell tell);
    template <class Tell>
    void deliverStays(Tell tell);
    // Here tell notes who knows of it.
    template <class Tell>
    void deliverEnters(Tell tell);

private:
    static Touch touchOf(b2Contact& contact);
    void takeEnded();
    void addBegun();

    std::vector<Touch> begun, ended;
    std::vector<Touch> now, merged;  // kept for their memory
    std::vector<Touch> touching;     // sorted
};

inline bool ContactQueue::Touch::isOneThere() const { return one->number == first; }
inline bool ContactQueue::Touch::isOtherThere() const { return other->number == second; }

template <class Tell>
void ContactQueue::deliverExits(Tell tell) {
    if (ended.empty()) return;
    takeEnded();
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
    std::sort(begun.begin(), begun.end());
    for (Touch& touch : begun) tell(touch);
    addBegun();
}
