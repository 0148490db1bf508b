#pragma once
#include <string>
#include <vector>

#include "engine/object/Object.h"

class Sprite;

// The ground of a battle has no end: its tiles lie wherever the camera looks.
class InfiniteMap : public Component {
public:
    FIELDS(court)

    static inline Rect viewRect;  // what the camera sees, and a margin

private:
    void onStarted() override;
    void onFrame(float seconds) override;
    void place(Vec2 firstTile);
    Sprite& tile(std::size_t number);

    Sprite* court = nullptr;  // around the dragon
    std::string land;
    std::vector<Sprite*> tiles;  // parts of our own
    Vec2 first;                  // in columns and rows: the lower left one
};
