#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/storage/Json.h"
#include "server/world/Players.h"

// The rankings.
class Boards {
public:
    Boards(Store& store, Players& players);

    // Their names, in the order in which RankTable counts them from 1.
    static constexpr std::array<std::string_view, 6> names{
        "mainboard", "mainchallengeboard", "towermodeboard", "likeboard", "pvpboard", "powerboard"};
    // Rows of rank, value, uid, head, VIP level and name.
    Json rows(std::string_view board);
    Json statistic(int id);
    // What his places in all rankings are worth, as a reward string.
    std::string rewards(int uid);

private:
    Json rowsOf(Statement found);

    Store& store;
    Players& players;
};
