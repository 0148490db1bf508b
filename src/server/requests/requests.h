#pragma once
#include <string>
#include <string_view>

#include "engine/storage/Json.h"
#include "server/requests/Query.h"
#include "server/store/World.h"

// A request of one player, whose signature has been checked.
struct PlayerRequest {
    World& world;
    const Query& query;
    int uid;
};
// Answers with what stands beside the common members of a success, or with refuse().
using PlayerAnswer = Json (*)(const PlayerRequest&);
// None for a name that nobody knows.
PlayerAnswer findPlayerAnswer(std::string_view name);

// A request that anybody may send.
struct OpenRequest {
    World& world;
    const Query& query;
    std::string_view address;  // our own, as the game knows it
};
using OpenAnswer = std::string (*)(const OpenRequest&);
OpenAnswer findOpenAnswer(std::string_view name);

// The reason may be shown to the player.
Json refuse(std::string_view reason, int result = 0);
