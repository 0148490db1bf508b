#pragma once
#include <functional>
#include <vector>

#include "engine/object/Object.h"
#include "game/ui/guide/waysToGrow.h"

class Template;

// After a defeat: what would make the player stronger, if he can have it now, or else what pays for that.
class AdviceList : public Component {
public:
    FIELDS(hasAll, ways, way, most)
    // False: there is nothing, and the list is not seen. `leave` brings him to the city, where he is led on;
    // without it he is only told.
    // `first`: what he needs more than all else, if there is such a thing.
    bool show(std::function<void()> leave, const WayToGrow& first = {});
    void tellAtMost(int count) { most = count; }
    void followBest() { follow(0); }

private:
    void follow(std::size_t index);

    Object* hasAll = nullptr;  // says that he can pay for it
    Object* ways = nullptr;
    const Template* way = nullptr;  // an AdviceRow
    int most = 3;                   // that are told
    std::vector<WayToGrow> all;     // the best one first
    std::function<void()> leaveBattle;
    bool isFollowing = false;
};
