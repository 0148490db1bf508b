#pragma once
#include <chrono>
#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "server/requests/Connections.h"
#include "server/requests/Requests.h"

// Answers the games. One thread does so, one request after the other, and stores together what has come
// together.
class GameServer {
public:
    explicit GameServer(Requests& requests) : requests(requests) {}
    ~GameServer() { end(); }

    // Port 0 picks a free one. False when another program has it. Whoever asks from now on waits for `run`.
    bool open(int port);
    const std::string& address() const { return requests.address; }
    // Until stop is called, from any thread, or the world's file turns out to be damaged.
    void run();
    void stop();

private:
    using Clock = std::chrono::steady_clock;
    struct Waiting {
        Request request;
        Exchange* exchange;
    };
    void take(Exchange& exchange);
    void read(Exchange& exchange);
    void readLongOnes();
    bool next(std::vector<Waiting>& batch);  // false once it is over
    void answer(const std::vector<Waiting>& batch);
    bool answerTogether(const std::vector<Waiting>& batch);
    void sendLateOnes();
    void end();

    Requests& requests;
    std::mutex guard;
    std::condition_variable changed;
    std::vector<Waiting> waiting;
    std::deque<Exchange*> longOnes;  // that take long to read: one thread does so, and the others go on
    std::condition_variable longOneCame;
    std::thread longReader;
    bool isStopped = false;
    std::multimap<Clock::time_point, Exchange*> late;  // answers that are slow on demand
    Connections connections{[this](Exchange& exchange) { take(exchange); }};
};
