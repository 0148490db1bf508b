#pragma once
#include <set>

#include "engine/object/Component.h"

// What a player wants to see to its end, without a page of cards over it: a warning, how a boss comes and
// how he falls, who was too much for Wren, and the next drawer of a cabinet.
class Suspense : public Component {
public:
    bool isOn() const;

private:
    void onCreated() override;
    void hold(float seconds);

    double until = 0.0;       // second of the world
    double nextChoice = 0.0;  // from then on it counts again which tower he draws
    std::set<int> isFalling;  // bosses who can't stand much longer
};
