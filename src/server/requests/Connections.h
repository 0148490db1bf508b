#pragma once
#include <atomic>
#include <chrono>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>
#include <unordered_map>

#include "server/requests/Exchange.h"

struct MHD_Daemon;

// Speaks HTTP with many games at once, on this machine only. A few threads serve them all, and whoever is
// slow, silent or endless costs the others nothing.
class Connections {
public:
    // Takes each request that has come whole, on one of our threads, and answers it whenever it likes.
    using Take = std::function<void(Exchange&)>;
    explicit Connections(Take take) : take(std::move(take)) {}
    ~Connections() { close(); }

    // Port 0 picks a free one. False when another program has it.
    bool open(int port);
    int port() const { return ownPort; }
    // Sends the reply. From any thread; the exchange must not be touched any more.
    static void answer(Exchange& exchange);
    // All that was taken must have been answered.
    void close();

private:
    struct Events;  // what the library tells us
    bool keep(Exchange& exchange, std::string_view piece);
    void pass(Exchange& exchange);
    void sweep(const std::stop_token& end);

    const Take take;
    int ownPort = 0;
    MHD_Daemon* daemon = nullptr;
    std::atomic<std::size_t> bytesHeld = 0;  // in bodies
    std::mutex guard;
    std::condition_variable_any ended;
    std::unordered_map<int, std::chrono::steady_clock::time_point> lastRequests;  // by socket
    std::jthread sweeper;
};
