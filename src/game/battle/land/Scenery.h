#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/object/Object.h"
#include "game/battle/land/Canopy.h"

class Random;

// What lies and stands around on the field without taking part: lanes, and between them sites where things
// have come together. Each stage has its own places for them.
class Scenery : public Component {
public:
    FIELDS(freeMiddle)

    static constexpr float ofTower = 1.3f;
    void makeRoom(Vec2 place, float reach = ofTower);  // for what must not stand among other things

private:
    void onStarted() override;
    void onFrame(float seconds) override;

    void enclose(const Rect& field);
    void layLanes(const Rect& field);
    void layLane(const std::vector<Vec2>& points, Random& luck);
    void settle(int column, int row);
    void showNamesake(const Object& site, int stage) const;  // what that stage has its name from
    struct Room {
        Vec2 place;
        float reach;
    };
    static void clear(const Object& site, const Room& room);
    static void clearLane(const Object& site, Vec2 step);
    Object* plant(std::string_view thing, std::string_view whose, Vec2 place, float size = 1.0f,
                  bool isMirrored = false);

    std::vector<Object*> things;  // all of the field; those that are near the view are switched on
    std::vector<Object*> sites;   // those of them that have pieces
    std::vector<Room> rooms;
    std::vector<Vec2> lanes;  // steps
    Canopy canopy;
    Rect shownFor;
    std::string region, land;  // whose templates stand there
    float freeMiddle = 6.0f;   // for the dragon and his court
};
