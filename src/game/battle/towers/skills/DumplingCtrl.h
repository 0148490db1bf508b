#pragma once
#include "engine/object/OwnedCall.h"

// What a dumpling does where it lands.
struct Serving {
    int more = 0;           // so many fly on from there, one after the other
    float damage = 0.0f;    // 0: as much as its tower does by then
    bool isCounted = true;  // its hits bring the next gift nearer
    bool isGift = false;
};

// A dumpling in the air: thrown in an arc, it hurts nobody until it has landed.
class DumplingCtrl : public Component {
public:
    using Landing = OwnedCall<Vec2, const Serving&>;
    void BezierMove(Vec2 target, float speed, const Serving& carried, Landing landing);

private:
    Serving serving;
    Landing landed;
};
