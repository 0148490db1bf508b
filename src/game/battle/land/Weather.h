#pragma once
#include <string_view>

#include "engine/object/Object.h"

// The light and the air of a region and of the day. They hang on the camera and fill the view, however far it
// looks.
class Weather : public Component {
public:
    OPERATIONS(thunder)
    void addFor(float seconds, std::string_view sky);  // one of prefabs/lands

private:
    void onStarted() override;
    void onFrame(float seconds) override;
    void thunder();
    Routine clearUp(Ref<Object> sky, float seconds);

    Object* air = nullptr;
};
