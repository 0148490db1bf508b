#pragma once
#include <string>
#include <string_view>
#include <unordered_map>

#include "server/requests/Exchange.h"
#include "server/requests/Request.h"
#include "server/world/People.h"
#include "server/world/World.h"

// What the game asks and what it is answered, without the way there. Checks who asks, and signs.
class Requests {
public:
    // With `isTest`, /test/next and /test/clock make it misbehave on demand.
    Requests(World& world, Keys keys, bool isTest)
        : keys(std::move(keys)), world(world), people(world), isTest(isTest) {}

    // Between these two any number of requests may be answered, when all their owners are named. When
    // `finish` says false, nothing of them was stored and no answer holds.
    void begin(std::string_view owners);
    Reply answer(const Request& request);
    bool finish() { return world.store.finish(); }
    // They may be stored if they are answered again.
    bool isWorthAnotherTry() const { return world.store.wasInterrupted(); }
    bool canGoOn() const { return !world.store.isSpoilt(); }

    const Keys keys;
    std::string address;  // our own, as the games know it

private:
    using PlayerAnswer = Json (*)(const struct PlayerRequest&);
    Reply answerByName(const Request& request);
    Reply answerSigned(const Request& request, PlayerAnswer answer);
    Json membersFor(const Request& request, PlayerAnswer answer);
    bool isAnswered(const Request& request);
    Json answerOnce(const Request& request, int uid, PlayerAnswer answer);
    Json signIn(const Query& query);
    Json link(const Query& query);
    Json login(const Query& query);
    void greet(int uid);
    std::string takeUpload(const Upload& upload);
    std::string store(int uid, const Upload& upload);
    std::string newRand();
    Json accept(Json members, std::string_view signedText);
    Reply setTest(const Request& request);
    bool isWished(std::string_view trouble) const { return wish == trouble; }

    World& world;
    People people;

    const bool isTest;
    std::unordered_map<std::string, std::string> wishes;  // the trouble that a request will meet next
    std::string wish;                                     // that of the present one
    std::string lastRand;
};
