#pragma once
#include <array>
#include <string>

// The battles that each day brings, three victories of each: the first for nothing, the others for an advert.
struct DailyErrand {
    int stage;    // of names/errands.h
    int feature;  // opens it
    int item;     // is what it pays
    int found;    // lies about there, and is kept by who wins
    int words;    // a tip: what is said of it

    static constexpr int perDay = 3;
    static const std::array<DailyErrand, 4> all;

    std::string name() const;
    int wonToday() const;
    int pay() const;                            // for a victory
    static const DailyErrand* find(int stage);  // none: it is no errand
    static int treasureOf(int stage);           // what its battle counts on the screen, on the road gold
};
