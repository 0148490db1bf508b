#pragma once
#include <optional>

#include "engine/object/Component.h"

// Keeps a picture moving around where its template has put it. Each of the switches adds a way to do so.
class DynamicEffect : public Component {
public:
    FIELDS(radius, mspeed, mfloat, mrotate, mscale, mjelly, mfade1, mfade2, mswap, mfloatWithRotate,
           mscaleWithJellyHor, mscaleWithJellyVec, mfadenum, mswapAngle)
    void SetState(bool showEffect, bool isWin = false);  // who has won bobs, faster than all others

private:
    struct Pose {
        Vec2 place, scale;
        float rotation, alpha;
    };
    void onStarted() override;
    void onFrame(float seconds) override;
    void ResetSp();

    std::optional<Pose> old;  // none until it has been laid out
    bool isShowEffect = true;
    float radian = 0.0f;
    float radius = 0.2f;  // how far it goes, in units, shares or swings
    float mspeed = 5.0f;  // hundredths of a radian in each sixtieth of a second

    bool mfloat = false, mrotate = false;  // up and down, in a circle
    bool mscale = false, mjelly = false;   // pulses, wobbles
    bool mfade1 = false, mfade2 = false;   // fades, for a shorter while
    bool mswap = false;                    // swings
    float mfloatWithRotate = 1.0f;
    float mscaleWithJellyHor = 1.0f, mscaleWithJellyVec = 1.0f;
    float mfadenum = 0.0f;     // it never grows fainter
    float mswapAngle = 30.0f;  // degrees
};
