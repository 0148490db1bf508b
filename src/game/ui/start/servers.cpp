/*
 * Decides which server the player gets and which ones he may enter. Two entries in the
 * KeyValueStore carry this from one start to the next: the chosen id, and the ids of servers
 * entered before. choose() only writes the first and fires an event; adopt() turns it into the
 * current server for ServerMng. The list in ServerMng has to be loaded before, or there is nothing
 * to adopt.
 */
#include "game/ui/start/servers.h"

#include <algorithm>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/object/Component.h"
#include "engine/storage/KeyValueStore.h"
#include "game/core/names/events/account.h"
#include "game/core/names/serverStates.h"
#include "game/core/names/tips/account.h"
#include "game/net/ServerMng.h"

namespace servers {
namespace {
constexpr std::string_view chosen = "curServerId";
constexpr std::string_view entered = "usedServerId";  // "3|1": the last one first

// Parts that are no number are skipped, so a damaged text costs only those entries.
std::vector<int> enteredOnes() {
    std::vector<int> ids;
    const std::string text = KeyValueStore::instance().text(entered);
    forEachPart(text, '|', [&ids](std::string_view part) {
        if (const std::optional<int> id = parseInt(part)) ids.push_back(*id);
    });
    return ids;
}

// Or else the newest of all.
const ServerData* newestOpen() {
    const ServerData* found = nullptr;
    for (const ServerData& server : ServerMng::ServerList) {
        if (mayEnter(server) && (!found || server.serverId > found->serverId)) found = &server;
    }
    // With none open the newest is taken all the same, so that its state can be shown. An empty
    // list gives null.
    return found ? found : find(newest());
}
}  // namespace

// Points into ServerMng's list, so it must not be kept beyond a change of that list.
const ServerData* find(int id) {
    const std::vector<ServerData>& list = ServerMng::ServerList;
    const auto found = std::find_if(list.begin(), list.end(),
                                    [id](const ServerData& server) { return server.serverId == id; });
    return found == list.end() ? nullptr : &*found;
}

int newest() {
    int highest = 0;
    for (const ServerData& server : ServerMng::ServerList) highest = std::max(highest, server.serverId);
    return highest;
}

// A full server still lets in those who have entered it before; a closed one lets in nobody.
bool mayEnter(const ServerData& server) {
    if (server.status == serverStates::closed) return false;
    if (server.status != serverStates::full) return true;
    const std::vector<int> known = enteredOnes();
    return std::find(known.begin(), known.end(), server.serverId) != known.end();
}

// Closed and full go before new. Full is reported even to a player who may enter, so ask
// mayEnter() for permission, not this.
int stateTip(const ServerData& server) {
    if (server.status == serverStates::closed) return tips::closedServer;
    if (server.status == serverStates::full) return tips::fullServer;
    return server.serverId == newest() ? tips::newServer : tips::busyServer;
}

void choose(int id) {
    KeyValueStore::instance().set(chosen, id);
    fire(events::serverChosen);
}

// A chosen server that has left the list is forgotten, and the newest open one takes its place.
// That substitute is not stored here, so it is worked out anew each time until the player chooses
// or enters.
void adopt() {
    KeyValueStore& store = KeyValueStore::instance();
    const int wanted = store.number(chosen);
    const ServerData* server = find(wanted);
    if (!server) {
        if (wanted != 0) store.set(chosen, 0);
        server = newestOpen();
    }
    if (server) ServerMng::Choose(*server);
}

// From "3|1", entering 1 gives "1|3" and entering 2 gives "2|3|1": the current one moves to the
// front without a double. It is also stored as chosen, so a newer server does not draw the player
// away next time.
void rememberEntry() {
    std::string text = std::to_string(ServerMng::serverId);
    for (const int id : enteredOnes()) {
        if (id != ServerMng::serverId) text += "|" + std::to_string(id);
    }
    KeyValueStore& store = KeyValueStore::instance();
    store.set(entered, text);
    store.set(chosen, ServerMng::serverId);
}

std::vector<int> recommended() {
    std::vector<int> ids = enteredOnes();
    if (std::find(ids.begin(), ids.end(), newest()) == ids.end()) ids.push_back(newest());
    // Drops servers that no longer exist, and the 0 that newest() gives for an empty list.
    std::erase_if(ids, [](int id) { return !find(id); });
    return ids;
}
}  // namespace servers
