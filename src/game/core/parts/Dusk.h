#pragma once
#include "engine/object/Component.h"

// What the loading scene leaves behind: it lifts from the next one, which can be played meanwhile.
class Dusk : public Component {
public:
    static void lift();

private:
    void onFrame(float seconds) override;
    void onDraw(DrawList& list) override;

    float passed = 0.0f;
};
