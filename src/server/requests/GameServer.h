#pragma once
#include <condition_variable>
#include <memory>
#include <mutex>
#include <string>

#include "server/requests/Requests.h"

namespace httplib {
class Server;
}

// Brings the game's requests over HTTP, from this machine only. The threads that the connections need stay in
// here; one request at a time is answered.
class GameServer {
public:
    explicit GameServer(Requests& requests);
    ~GameServer();

    // Port 0 picks a free one. False when another program has it.
    bool open(int port);
    std::string address() const { return "127.0.0.1:" + std::to_string(port); }
    // Until stop is called, from any thread.
    void run();
    void stop();

private:
    Requests::Reply answer(const std::string& target, const std::string& body);

    Requests& requests;
    std::mutex guard;
    std::condition_variable stopped;
    bool isStopped = false;
    std::unique_ptr<httplib::Server> http;
    int port = 0;
};
