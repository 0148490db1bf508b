#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/object/Object.h"

// What stands around on the field without taking part. Each stage has its own places for it.
class Scenery : public Component {
public:
    FIELDS(freeMiddle)

    void makeRoom(Vec2 place);  // for what must not be hidden
    bool isFree(Vec2 place) const;

private:
    void onStarted() override;
    void onFrame(float seconds) override;

    void sow(int column, int row);
    void plantPlace(Vec2 place, int stage);  // what that stage has its name from
    void enclose(const Rect& field);
    Object* plant(std::string_view thing, std::string_view whose, Vec2 place, float needed);

    std::vector<Object*> things;  // all of the field; those that are near the view are switched on
    std::vector<Vec2> rooms;
    Rect shownFor;
    std::string region, land;  // whose templates stand there
    float freeMiddle = 6.0f;   // for the dragon and his court
};
