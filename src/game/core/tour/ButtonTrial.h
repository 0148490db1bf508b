#pragma once
#include <array>
#include <set>
#include <string>
#include <vector>

class Button;

// Taps every button that a finger can reach and finds those that do nothing, or worse. Each tap happens in a
// copy of the whole game that ends right after, so the game itself goes on as if nobody had touched it.
class ButtonTrial {
public:
    // Those of the screen as it is that have not done anything yet. Answers what went wrong.
    std::vector<std::string> tryScreen();

    // Which did nothing wherever they were seen: a tab that is open already does nothing, but not for ever.
    std::set<std::string> idle;

private:
    void tryButton(const Button& button, const std::string& name);

    std::set<std::string> useful;
    std::vector<std::string> faults;
    // How the screen looks after the same time without a tap; the second time is that of buttons which ignore
    // haste.
    std::array<std::string, 2> untouched;
};
