#pragma once
#include <memory>
#include <mutex>
#include <string>
#include <string_view>

#include "server/requests/requests.h"

namespace httplib {
class Server;
}

// The peer of the game: answers its requests over HTTP on this machine. The threads that the connections need
// stay in here; one request at a time reaches the world.
class GameServer {
public:
    struct Keys {
        std::string request;  // signs what the game asks
        std::string reply;    // signs what we answer
    };
    GameServer(World& world, Keys keys);
    ~GameServer();

    // Port 0 picks a free one. False when another program has it.
    bool open(int port);
    std::string address() const { return "127.0.0.1:" + std::to_string(port); }
    // Until stop is called, from any thread.
    void run();
    void stop();

private:
    struct Answer {
        int status = 200;
        std::string text;
    };
    Answer answer(std::string_view method, std::string_view target, const std::string& body);
    std::string answerQuery(std::string_view name, std::string_view query);
    Json answerPlayer(PlayerAnswer answer, const Query& query);
    Json login(const Query& query);
    std::string takeUpload(const std::string& body);
    Json accept(Json members, std::string_view signedText) const;

    World& world;
    const Keys keys;
    std::mutex guard;
    std::unique_ptr<httplib::Server> http;
    int port = 0;
};
