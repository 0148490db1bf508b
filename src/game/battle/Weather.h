#pragma once
#include "engine/object/Object.h"

// The light and the air of a region and of the day. They hang on the camera and fill the view, however far it
// looks.
class Weather : public Component {
public:
    OPERATIONS(thunder)

private:
    void onStarted() override;
    void onFrame(float seconds) override;
    void thunder();

    Object* air = nullptr;
};
