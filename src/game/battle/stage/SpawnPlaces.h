#pragma once
#include <span>
#include <vector>

#include "engine/base/Random.h"
#include "engine/base/Vec2.h"

// Where monsters come from: strips beside the view, never on top of the dragon.
class SpawnPlaces {
public:
    struct Place {
        Vec2 point;
        int strip;  // which one it lies in
    };

    // What a stage names; without any they come from all sides.
    void setPositions(std::vector<Vec2> places) { positions = std::move(places); }
    bool hasPositions() const { return !positions.empty(); }
    void setDragonArea(const Rect& area) { dragonRect = area; }
    // After the view has moved.
    void UpdateSpawnPosition(const Rect& view);

    Place choose(Random& chance) const;
    Vec2 RandomPointArround(const Rect& view, Random& chance) const;
    // Wherever the view is: from there the way to the dragon leads through it. Whoever walks meets them from
    // ahead instead, if their way is given.
    Vec2 ahead(const Rect& view, Random& chance, Vec2 walk = {}) const;

private:
    Place chooseFrom(std::span<const Rect> strips, Random& chance) const;
    Rect besideDragon(const Rect& strip) const;

    std::vector<Vec2> positions;
    std::vector<Rect> strips;  // one for each position
    Rect dragonRect{{-10.0f, -9.0f}, {10.0f, 11.0f}};
};
