#pragma once
#include <functional>

#include "engine/object/Component.h"

class Button;
class Image;
class Template;
class Text;
struct WayToGrow;

// One way to become stronger, and the button that leads there.
class AdviceRow : public Component {
public:
    FIELDS(icon, advice, gain, price, cost, btnGo)
    void show(const WayToGrow& way, std::function<void()> go);

private:
    Image* icon = nullptr;
    Text* advice = nullptr;
    Text* gain = nullptr;
    Object* price = nullptr;
    const Template* cost = nullptr;  // one thing that it takes
    Button* btnGo = nullptr;
};
