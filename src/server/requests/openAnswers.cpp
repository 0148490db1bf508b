#include <fmt/format.h>

#include <unordered_map>

#include "server/requests/requests.h"

namespace {
std::string serverTime(const OpenRequest& request) { return std::to_string(request.world.now()); }

std::string serverList(const OpenRequest& request) {
    Json self;
    self.set("serverId", 1).set("serverName", "Much Blotting").set("status", 1).set("deleteVersion", "");
    self.set("ip", fmt::format("http://{}", request.address));
    return Json().set("list", Json().add(self)).compact();
}
}  // namespace

OpenAnswer findOpenAnswer(std::string_view name) {
    static const std::unordered_map<std::string_view, OpenAnswer> all{
        {"st", serverTime},
        {"serverlist", serverList},
    };
    const auto found = all.find(name);
    return found == all.end() ? nullptr : found->second;
}
