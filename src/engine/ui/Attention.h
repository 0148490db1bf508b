#pragma once
#include "engine/base/Vec2.h"

// Whether somebody has had the time to look, or his fingers only go on with what they did before.
class Attention {
public:
    // For how long somebody could look until now. A frame that took long counts little: it showed nothing
    // new.
    double secondsSeen() const { return seen; }
    // When, on that clock, no finger had touched anything for a while. That takes longer for one that taps
    // where it has tapped already.
    double lastAtRest() const { return isOnOneSpot ? restedLongAt : restedAt; }
    float restShare() const;  // how much of that while has passed

    Vec2 lastPress() const { return spot; }
    static bool isSameSpot(Vec2 one, Vec2 other);

    void notice(float realSeconds, bool isTouched);
    void noticePress(Vec2 place);

private:
    double seen = 0.0;
    double touchedLast = 0.0, restedAt = 0.0, restedLongAt = 0.0;
    Vec2 spot{-1e6f, -1e6f};
    bool isOnOneSpot = false;  // the last press came where the one before it was
};
