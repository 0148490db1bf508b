#pragma once
#include <array>
#include <vector>

#include "engine/base/Vec2.h"
#include "engine/object/Layers.h"

class Collider;

// Where all colliders are: a row for each layer, in the order in which they came into play. Running through a
// thousand of them takes about a microsecond; the tree of Box2D would be slower once its answers are sorted.
class ColliderRows {
public:
    struct Spot {
        Vec2 centre;
        float reach;
        bool isRound;        // then centre and reach are its exact form
        Collider* collider;  // none once it has gone
    };

    void add(Collider& collider);
    void remove(Collider& collider);
    void move(const Collider& collider, Vec2 centre);
    // Closes the holes that the gone have left. Until then no collider changes its place.
    void tidy();
    const std::vector<Spot>& row(int layer) const { return rows[layer]; }

private:
    std::array<std::vector<Spot>, Layers::most> rows;
    std::array<bool, Layers::most> isUntidy{};
};
