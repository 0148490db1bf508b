#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/storage/Json.h"
#include "server/world/Players.h"

// The rankings. Each player's score stands in them as soon as it has changed, so that nobody ever has to look
// for the best among all.
class Boards {
public:
    Boards(Store& store, Players& players);

    // Their names, in the order in which RankTable counts them from 1.
    static constexpr std::array<std::string_view, 6> names{
        "mainboard", "mainchallengeboard", "towermodeboard", "likeboard", "pvpboard", "powerboard"};
    // Rows of rank, value, uid, head, VIP level and name.
    Json rows(std::string_view board);
    // By the total of a statistic, for him and his friends: in a large world nobody can be compared with all.
    Json amongFriends(int uid, int statistic);
    // Reads the rankings out, once a week: those who log in later are paid for the same places.
    void settle(std::int64_t week);
    // What his places in all of them were worth then, as a reward string.
    std::string rewards(int uid);

    // Takes his scores from his save.
    void update(int uid);

private:
    Json rows(Store::Rows found);

    Store& store;
    Players& players;
};
