#pragma once
#include <string>
#include <string_view>

#include "server/requests/Exchange.h"
#include "server/requests/Query.h"
#include "server/world/Players.h"
#include "server/world/Saves.h"

// The keys that game and server share.
struct Keys {
    std::string request;  // signs what the game asks
    std::string reply;    // signs what we answer
    std::string account;  // proves whose account it is
};

// What changed in a save.
struct Upload {
    std::string sign;  // empty when it is wrong
    Caller caller;
    SaveChanges changes;
    // Of which login, and which one since then. 0 from games that don't count.
    int session = 0, number = 0;
};

// What a game asks, read and checked as far as that needs no look at the world: the connections' threads do
// that.
struct Request {
    Request(const Exchange& exchange, const Keys& keys);
    // Large bodies, and a password, which is slow to seal.
    static bool takesLong(const Exchange& exchange);

    std::string name;  // "login"
    Query query;
    bool isSigned = false;
    std::string once;     // names a wish that must not be granted twice
    std::string passage;  // see World::takeRand
    Upload upload;        // of "datachange"
    // Whose things it may change, see Store::begin.
    std::string owners;
};
