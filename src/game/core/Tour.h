#pragma once
#include <functional>
#include <string>
#include <string_view>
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
    // With a name it makes only the stops whose own contains it.
    static int walk(App& app, const std::string& folder, std::string_view name = {});
};

// A third value says how many seconds later the picture is taken.
#define TOUR_STOP(...) TOUR_STOP_AT(__COUNTER__, __VA_ARGS__)
#define TOUR_STOP_AT(place, ...) TOUR_STOP_NAMED(place, __VA_ARGS__)
#define TOUR_STOP_NAMED(place, name, number, ...)                                                            \
    static void openStop##place();                                                                           \
    static const bool isStop##place = Tour::add({name, number, openStop##place __VA_OPT__(, ) __VA_ARGS__}); \
    static void openStop##place()
