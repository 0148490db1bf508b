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
        const Object* piece;
        Rect covers;
    };
    bool hides(Vec2 feet, float height) const;

    std::vector<Crown> crowns;
    std::vector<Rect> near;           // what those cover that are in view
    std::vector<Collider*> monsters;  // in view
    int frame = 0;
};
