#pragma once
#include <string>
#include <string_view>
#include <unordered_map>

#include "server/requests/Query.h"
#include "server/world/People.h"
#include "server/world/World.h"

// What the game asks and what it is answered, without the way there. Checks who asks, and signs.
class Requests {
public:
    struct Keys {
        std::string request;  // signs what the game asks
        std::string reply;    // signs what we answer
    };
    // With `isTest`, /test/next and /test/clock make it misbehave on demand.
    Requests(World& world, Keys keys, bool isTest)
        : world(world), people(world), keys(std::move(keys)), isTest(isTest) {}

    struct Reply {
        int status = 200;
        std::string text;
        int delay = 0;  // seconds
    };
    // `target` is the path with the query, `address` our own.
    Reply answer(std::string_view target, const std::string& body, std::string_view address);

private:
    using PlayerAnswer = Json (*)(const struct PlayerRequest&);
    Reply answerByName(std::string_view name, std::string_view query, const std::string& body,
                       std::string_view address);
    std::string answerSigned(std::string_view name, std::string_view query, PlayerAnswer answer);
    Json membersFor(std::string_view name, const Query& query, PlayerAnswer answer);
    Json signIn(const Query& query);
    Json login(const Query& query);
    void greet(int uid);
    std::string takeUpload(const std::string& body);
    std::string deliveriesFor(int uid, const std::string& upload);
    std::string newRand();
    Json accept(Json members, std::string_view signedText);
    Reply setTest(std::string_view name, const Query& query);
    bool isWished(std::string_view trouble) const { return wish == trouble; }

    World& world;
    People people;
    const Keys keys;

    const bool isTest;
    std::unordered_map<std::string, std::string> wishes;  // the trouble that a request will meet next
    std::string wish;                                     // that of the present one
    std::string lastRand;
};
