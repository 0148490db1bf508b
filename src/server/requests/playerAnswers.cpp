/*
 * Finds the function that answers a player's request by its name; callers must check for null
 * before they call it.
 */
#include <unordered_map>

#include "server/requests/requests.h"

namespace {
Json done(const PlayerRequest&) { return Json(Json::Members{}); }
}  // namespace

PlayerAnswer findPlayerAnswer(std::string_view name) {
    static const std::unordered_map<std::string_view, PlayerAnswer> all{
        {"itemchange", done},
    };
    const auto found = all.find(name);
    return found == all.end() ? nullptr : found->second;
}
