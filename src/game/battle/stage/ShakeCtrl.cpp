#include "game/battle/Moments.h"

// On effects with weight: the camera trembles as they appear.
class ShakeCtrl : public Component {
public:
    FIELDS(shake, shakeSeconds)

private:
    void onEnabled() override { Moments::shakeView(shake, shakeSeconds); }

    float shake = 0.12f;  // units
    float shakeSeconds = 0.25f;
};
COMPONENT(ShakeCtrl);
