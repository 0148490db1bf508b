#pragma once
#include <cstdint>
#include <string_view>

#include "server/world/World.h"

// The computer players. They stand on the boards and in the arena, agree to be friends, and grow a little
// every day.
class People {
public:
    explicit People(World& world) : world(world) {}

    // Writes their saves for this day, with nothing in them that the tables lack. Costs nothing for the rest
    // of it.
    void live();
    // Now and then one of them has found something and tells everybody.
    void talk();

private:
    void live(int uid, std::string_view name, int road);

    World& world;
    std::int64_t day = 0;
    std::int64_t nextTalk = 0;
};
