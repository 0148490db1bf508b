#include "engine/render/Camera.h"

// On effects with weight: the camera trembles as they appear.
class ShakeCtrl : public Component {
public:
    FIELDS(shake, shakeSeconds)

private:
    void onEnabled() override {
        if (Camera* const camera = Camera::main()) camera->shake(shake, shakeSeconds);
    }

    float shake = 0.12f;  // units
    float shakeSeconds = 0.25f;
};
COMPONENT(ShakeCtrl);
