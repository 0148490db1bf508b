#pragma once
#include <map>
#include <string>
#include <utility>
#include <vector>

#include "Memory.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "game/net/TestServer.h"
#include "game/ui/Newcomer.h"

// Each by its name, always in the same order.
using Possessions = std::vector<std::pair<std::string, int>>;

// One start of the game, until it is left or killed, and the one who taps around in it. When something is
// wrong he writes it into his memory and stops.
class Session {
public:
    Session(Memory& memory, TestServer& server);
    // Until a step ends the game, or he has done so many things in his life.
    void play(int mostSteps);

private:
    Step think(int number);
    Vec2 somethingToTap(Random& chance);

    void perform(const Step& step);
    void tap(Vec2 place, int framesAfter);
    void pass(int seconds);  // without the game
    void putAside(int seconds);
    void goHome();
    void setOut();
    void end(const Step& step);

    void look(const std::vector<Ref<Object>>& before);
    void noteOwned(bool isKilled);
    void compareOwned();
    void tell(const std::string& fault);

    Memory& memory;
    TestServer& server;
    const Log::Catcher log;
    const Device::Diary phone;
    World world;
    Newcomer player{world};
    std::map<std::string, int> tapped;  // how often, by name
    Possessions stored;                 // when the server last knew everything
};
