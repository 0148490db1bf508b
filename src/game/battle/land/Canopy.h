#pragma once
#include <vector>

#include "engine/base/Vec2.h"

class Collider;
class Object;
class Sprite;

// Trees, roofs and all else that somebody can stand behind. He shines through.
class Canopy {
public:
    void add(const Object& site);  // what is tall of it
    void update();

    static Rect seenAt(const Sprite& sprite);  // in the world

private:
    struct Crown {
        Sprite* sprite;
        Rect covers;

        bool hides(Vec2 feet, float height) const;
    };
    bool hides(Vec2 feet, float height) const;
    void veilHero() const;

    std::vector<Crown> crowns, near;  // all of them, those in view
    std::vector<Collider*> monsters;  // in view
    int frame = 0;
};
