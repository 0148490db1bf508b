#pragma once
#include <functional>

#include "engine/ui/UiRect.h"

class Button;

// A finger on a button that waits until it is pressed. Only a tap there counts; it presses the button.
class PanelFingerCtrl : public Component {
public:
    FIELDS(hitEffect, hitArea)
    // The offset moves finger and tap away from the button's middle.
    void Init(Button& target, Vec2 offset = {}, const std::function<void()>& opencb = {});

private:
    void onCreated() override;

    Ref<Button> btn;
    Object* hitEffect = nullptr;
    Button* hitArea = nullptr;
};
