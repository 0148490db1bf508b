#pragma once
#include <cstdint>
#include <string_view>

#include "engine/storage/Json.h"
#include "server/world/Players.h"

// What friends write to each other.
class Chats {
public:
    Chats(Store& store, Players& players);

    // False for an empty line, and to everybody but a friend.
    bool say(int uid, int other, std::string_view line, std::int64_t now);
    Json list(int uid);  // his latest, the newest first

private:
    Store& store;
    Players& players;
};
