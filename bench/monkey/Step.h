#pragma once
#include <string>
#include <vector>

// One thing that a player does with his phone. It lies in memory that several processes share, so it holds
// nothing that lies elsewhere.
struct Step {
    enum Kind {
        Tap,
        Drag,
        BackKey,
        Wait,   // seconds
        Aside,  // the game is put aside for so many seconds
        Sleep,  // hours pass with the game closed
        Clock,  // is turned by so many hours, back when there are less than none
        GoHome,
        SetOut,   // for the newest stage, or what lies in his way
        Trouble,  // with the server's next answer
        Quit,
        Kill
    };
    Kind kind = Wait;
    int x = 0, y = 0, toX = 0, toY = 0;
    int amount = 0;
    char met[80] = "";  // "Panel_Store btnBack": what lay there

    bool endsGame() const { return kind == Sleep || kind == Quit || kind == Kill; }
    std::string words() const;
};
