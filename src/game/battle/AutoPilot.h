#pragma once
#include "engine/object/Object.h"

// Plays the hero with the keys, as somebody would who wants to live: away from the nearest monster, else to
// what lies around, never far from the dragon.
class AutoPilot : public Component {
private:
    void onStarted() override;
    Vec2 wantedWay() const;
    void steer(Vec2 way);
};
