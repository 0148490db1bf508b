#pragma once
#include "engine/base/Vec2.h"

// For how long somebody could look, and whether his finger still goes on with what it did before.
class Attention {
public:
    // Until now. A frame that took long counts little: it showed nothing new.
    double secondsSeen() const { return seen; }
    // When, on that clock, the last taps began: those at one spot belong together until there is a pause.
    double tapsBegan() const { return began; }
    float pauseShare() const;  // how much of that pause has passed

    Vec2 lastPress() const { return spot; }
    static bool isSameSpot(Vec2 one, Vec2 other);

    void notice(float realSeconds, bool isTouched);
    void noticePress(Vec2 place);

private:
    double secondsUntouched() const { return seen - touchedLast; }

    double seen = 0.0, touchedLast = 0.0, began = 0.0;
    Vec2 spot{-1e6f, -1e6f};
};
