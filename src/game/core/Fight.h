#pragma once
#include <string_view>

#include "game/configdb/PlayerValue.h"

// Which battle it is. Who begins one says so before its scene loads, `Fight::at(7).setOut()`; everybody else
// asks PoolMng::battle.is(Fight::Night), or the controllers.
struct Fight {
    enum Kind {
        Road,    // a stage
        Harder,  // ... that has been won, in one of its difficulties
        BadDay,  // ... under the bad days of today
        Errand,  // one of names/errands.h
        Night,   // Kettle is all that stands there
        Debate,  // two sides with the same means
        First,   // the one before the road
        Ring     // no dragon to guard
    };
    Kind kind = Road;
    int stage = 1;        // or night
    int difficulty = -1;  // from 0 on where it is a harder one

    static Fight at(int stage);  // a stage of the road or an errand
    static constexpr Fight harder(int stage, int difficulty) { return {Harder, stage, difficulty}; }
    static constexpr Fight badDay(int stage) { return {BadDay, stage}; }
    static constexpr Fight night(int night) { return {Night, night}; }
    constexpr bool isStage() const { return kind <= Errand; }
    // Who fights there has just begun to steer: he loses less at once, sees longer where a blow will land,
    // and is soon back after a fall.
    constexpr bool isForNewcomers() const { return kind == First || (kind == Road && stage <= 5); }
    bool operator==(const Fight&) const = default;

    std::string_view scene() const;
    void setOut() const;  // the scene loads
};

inline PlayerValue<Fight> chosenFight;  // the last one, once it is over
