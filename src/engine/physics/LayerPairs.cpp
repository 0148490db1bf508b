/*
 * Notes for each layer, as bits, which others it meets, and answers Box2D from that.
 */
#include "engine/physics/LayerPairs.h"

#include "engine/physics/Collider.h"
#include "engine/physics/shapes.h"

void LayerPairs::set(int one, int other, bool doMeet) {
    const auto write = [this, doMeet](int from, int to) {
        // The one must be 64 bits wide, or layers above 31 could not be shifted to.
        const std::uint64_t bit = std::uint64_t{1} << to;
        partners[from] = doMeet ? partners[from] | bit : partners[from] & ~bit;
    };
    // Written both ways, so meet gives the same answer in either order.
    write(one, other);
    write(other, one);
}

bool LayerPairs::ShouldCollide(b2Fixture* one, b2Fixture* other) {
    return meet(colliderOf(*one).layer, colliderOf(*other).layer);
}
