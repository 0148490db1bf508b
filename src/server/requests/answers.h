#pragma once
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/storage/Json.h"
#include "server/requests/Query.h"
#include "server/world/World.h"

// A request of one player, whose signature has been checked.
struct PlayerRequest {
    World& world;
    const Query& query;
    int uid;
    std::string_view once{};  // the id of a wish that must not be granted twice
};
// Answers with what stands beside the common members of a success, or with refuse().
using PlayerAnswers = std::unordered_map<std::string_view, Json (*)(const PlayerRequest&)>;
const PlayerAnswers& accountAnswers();
const PlayerAnswers& friendAnswers();
const PlayerAnswers& arenaAnswers();

// A request that anybody may send. Not all are answered with JSON.
struct OpenRequest {
    World& world;
    const Query& query;
    std::string_view address;  // our own, as the game knows it
    int uid;                   // who asks, if he has signed it; else 0
};
using OpenAnswers = std::unordered_map<std::string_view, std::string (*)(const OpenRequest&)>;
const OpenAnswers& openAnswers();

inline Json done() { return Json(Json::Members{}); }
// The reason may be shown to the player.
inline Json refuse(std::string_view reason, int result = 0) {
    return Json().set("rlt", result).set("isban", 0).set("err", reason);
}
inline Json doneIf(bool worked, std::string_view reason) { return worked ? done() : refuse(reason); }
