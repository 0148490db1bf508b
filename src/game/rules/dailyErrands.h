#pragma once
#include <array>
#include <string>

// The battles that each day brings, three victories of each: the first for nothing, the others for an advert.
struct DailyErrand {
    int stage;    // of names/errands.h
    int feature;  // opens it
    int item;     // is what it pays

    static constexpr int perDay = 3;
    static const std::array<DailyErrand, 4> all;

    std::string name() const;
    int wonToday() const;
    int pay() const;                            // for a victory
    static const DailyErrand* find(int stage);  // none: it is no errand
};
