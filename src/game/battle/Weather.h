#pragma once
#include "engine/object/Object.h"

// The light and the air of a region. They hang on the camera and fill the view, however far it looks.
class Weather : public Component {
private:
    void onStarted() override;
    void onFrame(float seconds) override;

    Object* air = nullptr;
};
