#pragma once
#include <sys/types.h>

#include <chrono>
#include <condition_variable>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <thread>

// The game's own server, a program beside it, for as long as this object lives. It ends with the game even
// when the game is killed, and is started again when it ends before.
class LocalServer {
public:
    // Whether the settings name no other one.
    static bool isWanted();
    // Its players lie in that folder, its program beside our own unless one is named.
    explicit LocalServer(std::string folder, std::string program = "");
    ~LocalServer();
    LocalServer(const LocalServer&) = delete;
    LocalServer& operator=(const LocalServer&) = delete;

    // "http://127.0.0.1:41234", also after it was started again. Waits until it listens; empty when that
    // takes too long.
    std::string address(std::chrono::seconds patience = longestStart);

    // It found its players spoilt.
    struct Loss {
        std::string day;  // of the copy that it has put in their place; empty: there was none
    };
    static std::optional<Loss> takeLoss();  // told once

private:
    static constexpr std::chrono::seconds longestStart{10};

    void keepRunning();
    void runOnce();
    void listen(int words);
    void take(std::string_view line);

    const std::string program, folder;
    std::mutex mutex;  // over all that follows
    std::condition_variable hasChanged;
    // It picks one at its first start. Whoever has logged in knows that one, so it is tried until it is free
    // again.
    std::string port = "0";
    int life = -1;  // it runs until this pipe closes, and a dead game's pipes are closed
    bool isEnding = false;
    std::thread keeper;
};
