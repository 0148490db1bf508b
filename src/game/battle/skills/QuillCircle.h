#pragma once
#include <vector>

#include "engine/object/Object.h"

class Sprite;

// The quills that wait around the hero. With each shot one of them leaves, and soon another one has grown.
class QuillCircle : public Component {
public:
    FIELDS(quills)

    // The one that is nearest to that way. They all look like the shot.
    void send(Vec2 way, const Sprite& shot);

private:
    void onStarted() override;
    void onFrame(float seconds) override;
    float degreesOf(std::size_t place) const;

    std::vector<Sprite*> quills;
    std::vector<float> grown;  // shares of their size
    float turned = 0.0f;       // degrees
};
