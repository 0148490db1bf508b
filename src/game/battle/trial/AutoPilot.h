#pragma once
#include <vector>

#include "engine/object/Object.h"

class enemyCtrl;

// Plays the hero with the keys as a newcomer would: he fetches what lies around and never goes far from the
// dragon.
class AutoPilot : public Component {
public:
    enum class Care {
        Careful,  // keeps out of the crowd
        Lazy,     // looks up once a second and walks through it
        Greedy,   // the same, but he fetches everything and forgets the dragon
        None      // never touches the keys
    };
    Care care = Care::Careful;  // set before it starts

    // One of the cards that a level offers. Whoever plans learns a few skills and leads one to its last form,
    // with the habits that this asks for; and he takes what makes his towers deal most.
    static int choose(const std::vector<int>& cards, bool isForTowers);
    static int chooseGreatest(const std::vector<int>& cards, bool isForTowers);  // of the numbers on them
    static int chooseAny(const std::vector<int>& cards, bool isForTowers);
    using Taste = decltype(&choose);

private:
    void onStarted() override;
    void onDisabled() override { steer({}); }  // or the next battle begins with its keys held down
    Vec2 wantedWay() const;
    void steer(Vec2 way);
};
