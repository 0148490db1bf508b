#pragma once
#include <sys/types.h>

#include <memory>
#include <string>

// The game's own server, a program beside it, for as long as this object lives. It ends with the game even
// when the game is killed.
class LocalServer {
public:
    // Whether the settings name no other one.
    static bool isWanted();
    // Its players lie in that folder, its program beside our own unless one is named. None when it does not
    // start, which the log explains.
    static std::unique_ptr<LocalServer> start(const std::string& folder, std::string program = "");
    ~LocalServer();
    LocalServer(const LocalServer&) = delete;
    LocalServer& operator=(const LocalServer&) = delete;

    // "http://127.0.0.1:41234". Waits until it listens; empty when that never happens.
    const std::string& address();

private:
    LocalServer(pid_t process, int life, int words) : process(process), life(life), words(words) {}

    const pid_t process;
    const int life;   // it runs until this pipe closes, and a dead game's pipes are closed
    const int words;  // what it prints
    std::string known;
};
