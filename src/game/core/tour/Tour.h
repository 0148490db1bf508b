#pragma once
#include <functional>
#include <source_location>
#include <string>
#include <string_view>
#include <vector>

class App;

// Walks through all screens without a window, takes a picture of each and counts what is wrong with them.
class Tour {
public:
    // A screen registers itself in its own source:
    //     TOUR_STOP("lantern", 500) { open(panels::lantern, 3); }
    // Stops are walked by their number. The first one of each source finds the city, without a panel, and the
    // others whatever the one before has left.
    struct Stop {
        std::string name;
        int number;
        std::function<void()> open;
        float seconds = 1.0f;  // until all that moves has settled
        std::string_view source{};
    };
    static bool add(Stop stop, std::source_location place = std::source_location::current());

    // Writes a picture for each stop and one sheet with all of them, looks for faults and, in English, taps
    // every button. Answers how many faults there were. With a name it shows only the stops whose own
    // contains it, and hurries to them.
    static int walk(App& app, const std::string& folder, std::string_view name = {});

    // ---- for stops ----
    static void press(std::string_view button);  // the one of that name, if there is one now
    static void expect(std::string_view panel);  // its picture shows that one, or it's a fault
};

// A third value says how many seconds later the picture is taken.
#define TOUR_STOP(...) TOUR_STOP_AT(__COUNTER__, __VA_ARGS__)
#define TOUR_STOP_AT(place, ...) TOUR_STOP_NAMED(place, __VA_ARGS__)
#define TOUR_STOP_NAMED(place, name, number, ...)                                                            \
    static void openStop##place();                                                                           \
    static const bool isStop##place = Tour::add({name, number, openStop##place __VA_OPT__(, ) __VA_ARGS__}); \
    static void openStop##place()
