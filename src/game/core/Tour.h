#pragma once
#include <functional>
#include <string>
#include <vector>

class App;

// Walks through all screens without a window, takes a picture of each and counts what is wrong with them.
class Tour {
public:
    // A screen registers itself in its own source:
    //     TOUR_STOP("gallery", 10) { Scenes::load("Gallery"); }
    // Stops are walked by their number.
    struct Stop {
        std::string name;
        int number;
        std::function<void()> open;
        float seconds = 1.0f;  // until all that moves has settled
    };
    static bool add(Stop stop);

    // Writes a picture for each stop and one sheet with all of them. Answers how many faults there were.
    static int walk(App& app, const std::string& folder);
};

#define TOUR_STOP(name, number) TOUR_STOP_AT(name, number, __COUNTER__)
#define TOUR_STOP_AT(name, number, place) TOUR_STOP_NAMED(name, number, tourStop##place)
#define TOUR_STOP_NAMED(name, number, function)                              \
    static void function();                                                  \
    static const bool function##IsKnown = Tour::add({name, number, function}); \
    static void function()
