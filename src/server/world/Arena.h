#pragma once
#include <cstdint>
#include <ctime>
#include <vector>

#include "engine/base/Random.h"
#include "engine/storage/Json.h"
#include "server/world/Players.h"

// The places of the Debate Club. Whoever beats somebody above him changes places with him.
class Arena {
public:
    Arena(Store& store, Players& players);

    // Takes the last place if he has none.
    int place(int uid);
    static Json season(std::int64_t now);
    static bool isOpen(std::int64_t now);

    Json best();
    // Some about as strong as he is.
    Json opponents(int uid);

    // Only against somebody whom he was offered.
    bool begin(int uid, int place, std::int64_t now);
    // How many places he has gained; -1 when no fight was begun, or when nobody can have won it yet.
    int finish(int uid, bool hasWon, std::int64_t now);
    Json log(int uid, int count);

private:
    std::vector<int> rivals(int uid, bool areStronger);
    Json ranks(Store::Rows found);

    Store& store;
    Players& players;
    Random random{static_cast<std::uint64_t>(std::time(nullptr))};
};
