#pragma once
#include <vector>

#include "engine/object/Component.h"

class Object;
class Template;
class UiRect;
struct Picture;

// A reel of icons, as on a slot machine.
class RandomSkillEffect : public Component {
public:
    FIELDS(strip, cell)
    void init(const std::vector<const Picture*>& icons);
    // Until the last icon is seen.
    void StartRoll(float seconds);
    const Object& lastIcon() const;

private:
    UiRect* strip = nullptr;
    const Template* cell = nullptr;
};
