#pragma once
#include <array>
#include <string>
#include <vector>

#include "engine/object/Object.h"

class Sprite;

// The ground of a battle has no end: its tiles lie wherever the camera looks, each with a few things that
// stand on it.
class InfiniteMap : public Component {
public:
    FIELDS(court)

    static inline Rect viewRect;  // what the camera sees, and a margin

private:
    struct Tile {
        Sprite* ground;  // parts of our own
        std::array<Sprite*, 2> things;
    };

    void onStarted() override;
    void onFrame(float seconds) override;
    void onDestroyed() override;
    std::string picture(const std::string& name) const;
    void cover(Vec2 firstCell);
    void lay(const Tile& tile, Vec2 cell) const;
    Tile makeTile();

    Sprite* court = nullptr;  // around the dragon
    std::string group;        // of pictures: "map3"
    std::vector<Tile> tiles;
    Vec2 first;  // the cell of the lower left tile, in columns and rows
};
