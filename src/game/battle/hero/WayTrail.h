#pragma once
#include "engine/object/Object.h"

class Particles;

// Shows the hero where he is wanted: by a trail on the ground, and by a large arrow that hops above the
// place, or beside him while it is out of view.
class WayTrail : public Component {
public:
    FIELDS(trail, arrow)
    void lead(Vec2 from, Vec2 to);

private:
    Particles* trail = nullptr;
    Object* arrow = nullptr;
};
