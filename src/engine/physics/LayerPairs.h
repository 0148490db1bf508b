#pragma once
#include <box2d/b2_world_callbacks.h>

#include <array>
#include <cstdint>

#include "engine/object/Layers.h"

// Which layers meet. Until the content has said so, everybody meets everybody.
class LayerPairs : public b2ContactFilter {
public:
    LayerPairs() { partners.fill(~std::uint64_t{0}); }
    void clear() { partners.fill(0); }
    void set(int one, int other, bool doMeet);
    bool meet(int one, int other) const { return (partners[one] >> other & 1) != 0; }
    bool ShouldCollide(b2Fixture* one, b2Fixture* other) override;

private:
    std::array<std::uint64_t, Layers::most> partners;  // a bit for each layer
};
